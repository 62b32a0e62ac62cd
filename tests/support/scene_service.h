#pragma once

#include "engine/core/app.h"
#include "engine/core/scene.h"

// Of the game that runs.
template <class T>
T& SceneService() {
    return engine::App::Instance()->CurrentScene()->Container().Resolve<T>();
}
