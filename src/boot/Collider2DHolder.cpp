/*
 * Holds the class description; the methods are inline in the header.
 */
#include "boot/Collider2DHolder.h"

DESCRIBE_CLASS(Collider2DHolder)
