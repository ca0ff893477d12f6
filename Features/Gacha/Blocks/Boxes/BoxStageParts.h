#pragma once

#include "Engine/Objects/SceneObject.h"

// What the stages for boxes have in common.
namespace Nimb::Game::BoxStageParts {

// What stood there is out of sight at once.
void Clear(Transform& root);
// Lets the stage's camera see all of it.
void Adopt(const Transform& root, SceneObject& content);

}
