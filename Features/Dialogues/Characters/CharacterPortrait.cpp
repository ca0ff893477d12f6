/*
 * Builds the portraits of a dialogue and drives the one made from a Pipo. The factory looks at
 * what the portrait definition holds: a string names a ready body, and an appearance is put on a
 * common template. Either way the portrait is a component of the new object under the parent, so
 * the returned reference is good only as long as that object.
 */
#include "Features/Dialogues/Characters/CharacterPortrait.h"

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoInitializers.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CharacterPortrait_PipoSkeleton> registeredPipoPortrait;
const RegisterComponent<CharacterPortrait_Dummy> registeredDummyPortrait;

}

// The appearance service is injected, so this cannot run before injection. CreatePipo passes the
// container along for it.
void CharacterPortrait_PipoSkeleton::Wear(const PipoAppearance& appearance) {
    _appearances->ApplyAppearance(Skeleton(), appearance);
}

void CharacterPortrait_PipoSkeleton::PlayAnimation(const std::string& stateName) {
    Animator& animator = *Skeleton().Animator;
    if (!animator.HasState(stateName)) return;
    animator.Play(stateName, 0);
    // An update by zero seconds lets the new state take effect without moving it on.
    animator.Update(0);
}

void CharacterPortrait_PipoSkeleton::SetSeen(PortraitSeen seen) {
    RawImage& image = *GetComponent<RawImage>();
    const Vector2 size = image.Rectangle().Size();
    image.SetEnabled(seen == PortraitSeen::OnScreen);
    _picture->Owner().SetActive(seen == PortraitSeen::ByEffects);
    _picture->GetTransform().SetLocalScale({size.x, size.y, 1});
    _picture->OwnMaterial().SetTexture("_MainTex", image.Texture.Get());
}

void CharacterPortrait_PipoSkeleton::ApplyLighting(const CustomLighting& lighting) {
    Skeleton().ApplyLighting(lighting);
}

void CharacterPortrait_PipoSkeleton::Describe(ComponentRecord<CharacterPortrait_PipoSkeleton>& record) {
    using Self = CharacterPortrait_PipoSkeleton;
    // Skeleton() dereferences this component without a check.
    record.Requires<PipoPreviewImage>();
    record.Fields<&Self::_picture>();
    record.Injects<&Self::_appearances>();
}

ICharacterPortrait& CharacterPortraitFactory::Create(const CharacterPortraitDef& portraitDef, Transform& parent) const {
    const auto* body = std::get_if<std::string>(&portraitDef);
    // A third kind of definition would make std::get throw.
    return body ? CreateNpc(*body, parent) : CreatePipo(std::get<PipoAppearance>(portraitDef), parent);
}

ICharacterPortrait& CharacterPortraitFactory::CreateNpc(const std::string& body, Transform& parent) const {
    const SceneObject& made = _bodies.InstantiatePortrait(body, parent).Place().Owner();
    // Inactive parts are included, or they would be on the wrong layer when switched on later.
    made.Visit(Inactive::Included, [&](SceneObject& part) { part.Layer = parent.Owner().Layer; });
    if (auto* light = made.GetComponent<NPCPipoCustomLightApplier>()) light->Initialize();
    // Every body needs a portrait component, whereas the light is optional.
    return *made.GetComponent<ICharacterPortrait>();
}

ICharacterPortrait& CharacterPortraitFactory::CreatePipo(const PipoAppearance& appearance, Transform& parent) const {
    const SceneObject& made =
        Templates::Instantiate(_dialogueAssets.Load("UIDialoguePipoPortrait"), &parent, _container);
    auto& portrait = *made.GetComponent<CharacterPortrait_PipoSkeleton>();
    portrait.Wear(appearance);
    return portrait;
}

}
