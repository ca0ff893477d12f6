/*
 * Creates the common parent object of the characters on construction and destroys it on Dispose,
 * so the Transform that Get returns must not be used after that.
 */
#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

// Under it stand all players' characters.
class MultiPlayRootProvider : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    MultiPlayRootProvider() : _root(SceneObject::Create("MultiplayRoot")) {}
    Transform& Get() const { return _root->GetTransform(); }
    void Dispose() override { Destroy(_root.Get()); }

private:
    const Handle<SceneObject> _root;
};

}
