#pragma once

#include "Base/Collections/SerializedDictionary.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Objects/RectTransform.h"

namespace Nimb::Game {

using namespace Engine;

// An image that shows a character in its own way. It stays where the character is, and goes with it.
class CharacterImageEffect : public Component {
public:
    void SetCharacter(RectTransform& container);
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<CharacterImageEffect>&) {}

private:
    Handle<RectTransform> _container;
};

// The effects that stories know. Each template has the component above.
class DialogueImageEffectCatalog : public Asset {
public:
    Handle<SceneObject> Fallback;
    Base::SerializedDictionary<std::string, Handle<SceneObject>> Effects;

    // One that is not there is logged, and another one comes in its place.
    const SceneObject& Get(const std::string& name) const;
    static void Describe(Record<DialogueImageEffectCatalog>& record);
};

}
