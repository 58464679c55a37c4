/*
 * Lists the experience value for DESCRIBE_RECORD, on top of ItemsModel's fields.
 */
#include "model/ItemVipExp.h"

DESCRIBE_RECORD(ItemVipExp, ItemsModel, m_ExpValue)
