#pragma once

// What nearly every component needs. The runtime's other areas are included one header at a time.

#include "runtime/base/Log.h"
#include "runtime/base/Maths.h"
#include "runtime/core/Clock.h"
#include "runtime/core/Component.h"
#include "runtime/core/Object.h"
#include "runtime/core/Singleton.h"
