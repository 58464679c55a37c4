/*
 * Supplies the description of the design map's buttons and tools.
 */
#include "dev/design/DesignMap.h"

DESCRIBE_CLASS(DesignMap)
