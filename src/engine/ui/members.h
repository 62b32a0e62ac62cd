#pragma once

// What the source files of components need to describe their authored fields.
#include "base/members.h"
#include "engine/core/fields.h"
