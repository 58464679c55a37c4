#pragma once
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"

// A new player of the sample game in an empty world, drawn to a hidden screen.
UserModel& SignIn();
// The same with all that `veteran` owns; answers what the server keeps of him.
PbUserData SignInAsVeteran();
// The same through the local server, which goes on answering.
void SignInToServer();
// Up to the first picture.
void EnterTown();
