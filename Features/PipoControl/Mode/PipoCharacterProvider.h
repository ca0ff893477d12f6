#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Fwd.h"
#include "World/Buildings/Colliders/IControlCharacterProvider.h"

namespace Nimb::Game {

// The character that the player walks with. Everything is null before he is there, and after he has gone.
class PipoCharacterProvider : public Object, public IControlCharacterProvider {
public:
    using Interfaces = Types<IControlCharacterProvider>;
    explicit PipoCharacterProvider(PipoControlModeEventBus& eventBus);

    SceneObject* Get() const { return _character.Get(); }
    Transform* GetTransform() const override { return _character ? &_character->GetTransform() : nullptr; }
    PipoCharacterController* GetCharacterController() const;
    // Such as his animator.
    template <class T>
    T* GetComponent() const {
        return _character ? _character->GetComponent<T>() : nullptr;
    }

private:
    void Set(SceneObject& character);

    Handle<SceneObject> _character;
};

}
