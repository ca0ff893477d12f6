/*
 * Lends out copies of one effect template. Play puts a copy into the structure, and the copy's own
 * delay trigger hands it back to the pool, so callers have nothing to return.
 */
#include "Features/BuildMode/Editing/Effects/BlockVfxPool.h"

#include "Base/Scenes/Triggers.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

BlockVfxPool::BlockVfxPool(const std::string& address)
    : _pool([this, original =
                       Handle(AssetCatalog::Instance().Find<SceneObject>(address))](Transform* parent) -> SceneObject& {
          // The template must carry a DelayAfterEnableTriggerBehaviour, as the return hangs on it.
          // The action holds the pool weakly, so a copy that outlasts the pool finds nothing to
          // return to.
          SceneObject& effect = Templates::Instantiate(*original, parent);
          // It may be seen a little longer than the editor.
          effect.GetComponent<DelayAfterEnableTriggerBehaviour>()->AddAction(
              [pool = std::weak_ptr(_pool.Untyped()), &effect] {
                  if (const auto alive = pool.lock()) alive->Return(Handle(effect));
              });
          return effect;
      }) {}

void BlockVfxPool::Play(const IStructureRootProvider& root, Vector3 position) const {
    _pool.Borrow(&root.Get()).GetTransform().SetLocalPosition(position);
}

}
