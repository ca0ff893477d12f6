/*
 * Empties a stage's root and puts new content on the root's layer.
 */
#include "Features/Gacha/Blocks/Boxes/BoxStageParts.h"

namespace Nimb::Game::BoxStageParts {

void Clear(Transform& root) {
    // Counts upwards, so it relies on Destroy not detaching the child at once; otherwise every
    // second child would be skipped.
    for (int i = 0; i < root.ChildCount(); ++i) {
        SceneObject& old = root.GetChild(i).Owner();
        old.SetActive(false);
        Destroy(&old);
    }
}

void Adopt(const Transform& root, SceneObject& content) {
    content.Visit(Inactive::Included, [layer = root.Owner().Layer](SceneObject& object) { object.Layer = layer; });
}

}
