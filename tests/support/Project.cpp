/*
 * Gives tests the source folder, which the build must define as PROJECT_FOLDER.
 */
#include "tests/support/Project.h"

std::filesystem::path ProjectFolder() { return PROJECT_FOLDER; }
