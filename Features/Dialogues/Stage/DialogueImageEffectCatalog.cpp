/*
 * Keeps an effect image level with its character and finds effect templates by name. SetCharacter
 * has to run before the first late update, because an effect without a container destroys its own
 * object there.
 */
#include "Features/Dialogues/Stage/DialogueImageEffectCatalog.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Looks/Images/RenderIntoImageBehaviour.h"

namespace Nimb::Game {

namespace {

constexpr Base::DebugLogger imageEffectLogger("StageDirector");
const RegisterComponent<CharacterImageEffect> registeredCharacterImageEffect;
const RegisterSettings<DialogueImageEffectCatalog> registeredDialogueImageEffectCatalog;

}

void CharacterImageEffect::SetCharacter(RectTransform& container) {
    _container = container;
    GetComponent<Framework::RenderIntoImageBehaviour>()->SetRenderRoot(container.Owner());
    // Places the image at once instead of leaving it at its old spot until the next late update.
    OnLateUpdate();
}

void CharacterImageEffect::OnLateUpdate() {
    if (!_container) return Destroy(&Owner());
    Vector3 place = GetTransform().Position();
    // Only x follows the character: an image at (0, 2, 5) with a container at x = 7 moves to (7,
    // 2, 5).
    place.x = _container->Position().x;
    GetTransform().SetPosition(place);
}

const SceneObject& DialogueImageEffectCatalog::Get(const std::string& name) const {
    if (const Handle<SceneObject>* effect = Effects.Find(name)) return **effect;
    imageEffectLogger.Error("다이얼로그 이미지 이펙트 " + name +
                            "을 찾지 못했습니다. 기본 이미지 이펙트로 폴백합니다.");
    return *Fallback;
}

void DialogueImageEffectCatalog::Describe(Record<DialogueImageEffectCatalog>& record) {
    using Self = DialogueImageEffectCatalog;
    record.Fields<&Self::Fallback, &Self::Effects>();
}

}
