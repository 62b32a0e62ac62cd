#pragma once

#include "engine/core/scene.h"

namespace QX::BoardEditorInstaller {

// Gives the developers' scene "BoardEditor" what boards need there: items that do nothing by themselves, and
// the tables, since no title came before. Nothing in any other scene.
void InstallBindings(engine::Scene& scene);

}  // namespace QX::BoardEditorInstaller
