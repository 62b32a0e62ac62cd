/*
 * Logs the exception being handled, under the hook's name and the object's path.
 */
#include "engine/core/guard.h"

#include "base/log.h"
#include "engine/core/object.h"

namespace engine {

void LogHookFailure(const Object& object, const char* hook) {
    base::LogException(std::string(hook) + " of '" + object.Path() + "'");
}

}  // namespace engine
