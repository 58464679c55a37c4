/*
 * Pairs each component declared in the header with its DESCRIBE_CLASS line.
 */
#include "dev/motion/Samples.h"

DESCRIBE_CLASS(InspectorExample)
DESCRIBE_CLASS(TestDraw)
DESCRIBE_CLASS(TestInher)
DESCRIBE_CLASS(Test2)
