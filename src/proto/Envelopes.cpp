/*
 * Gives the fields of the frame and payload messages the numbers they travel under.
 */
#include "proto/Envelopes.h"

#include "proto/Codec.h"

// ResponseData numbers its only field 2, so 1 is not a known field there.
MESSAGE(PbAction, (1, actionId), (2, data))
MESSAGE(RequestData, (1, session), (2, actions))
MESSAGE(ResponseData, (2, aAction))
MESSAGE(CommonVector, (1, aLong), (2, aString))
MESSAGE(ListCommonVector, (1, aVector))
MESSAGE(ListAction, (1, aAction))
