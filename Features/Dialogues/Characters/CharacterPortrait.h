#pragma once

#include "Base/Scenes/CustomLighting.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/Assets/TypedAssetBundles.h"
#include "Framework/Widgets/Pipos/NpcPortraits.h"
#include "Game/Openers/Character.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"

namespace Nimb::Game {

enum class PortraitSeen { OnScreen, ByEffects };

// A character as it stands on the stage of a dialogue.
struct ICharacterPortrait {
    virtual ~ICharacterPortrait() = default;
    virtual void PlayAnimation(const std::string& stateName) = 0;
    // Those that look to the right stand on the left.
    virtual void SetDirection(bool right) = 0;
    virtual void SetSeen(PortraitSeen seen) = 0;
};

// A Pipo, which stands on a stage of its own for the picture.
class CharacterPortrait_PipoSkeleton : public Component, public ICharacterPortrait, public ICustomLightRenderer {
public:
    void Wear(const PipoAppearance& appearance);
    // Nothing happens when the Pipo does not know it.
    void PlayAnimation(const std::string& stateName) override;
    void SetDirection(bool) override {}
    void SetSeen(PortraitSeen seen) override;
    void ApplyLighting(const CustomLighting& lighting) override;
    static void Describe(ComponentRecord<CharacterPortrait_PipoSkeleton>& record);

private:
    PipoBaseSkeleton& Skeleton() { return GetComponent<PipoPreviewImage>()->Skeleton(); }

    const PipoAppearanceServiceCollection* _appearances = nullptr;
    // Stands in for the image, since effects see no images.
    Handle<MeshRenderer> _picture;
};

// For those who are only heard.
class CharacterPortrait_Dummy : public Component, public ICharacterPortrait {
public:
    void PlayAnimation(const std::string&) override {}
    void SetDirection(bool) override {}
    void SetSeen(PortraitSeen) override {}
};

class CharacterPortraitFactory : public Object {
public:
    CharacterPortraitFactory(Container& container, const Framework::DialoguePlayerAssetBundle& dialogueAssets,
                             PipoAssetBundle& bodies)
        : _container(container), _dialogueAssets(dialogueAssets), _bodies(bodies) {}

    // On an object of its own, which fills the parent.
    ICharacterPortrait& Create(const CharacterPortraitDef& portraitDef, Transform& parent) const;

private:
    ICharacterPortrait& CreateNpc(const std::string& body, Transform& parent) const;
    ICharacterPortrait& CreatePipo(const PipoAppearance& appearance, Transform& parent) const;

    Container& _container;
    const Framework::DialoguePlayerAssetBundle& _dialogueAssets;
    PipoAssetBundle& _bodies;
};

}
