/*
 * Holds HoldButton's class description; its behaviour is inline in the header.
 */
#include "ui/HoldButton.h"

DESCRIBE_CLASS(HoldButton)
