#pragma once

#include <string>

#include "Engine/Objects/Transform.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Data {
struct Npc;
}

namespace Nimb::Framework {

// A component on the root of a character's template.
struct INpcPortraitPresenter {
    virtual ~INpcPortraitPresenter() = default;
    virtual void PlayAnimation(const std::string& stateName) = 0;
    // Its meshes may move far from where they rest.
    virtual void SetUpdateWhenOffScreen(bool isUpdated) = 0;
    virtual Transform& Place() = 0;
};

struct IPipoAssetBundle {
    virtual ~IPipoAssetBundle() = default;
    virtual INpcPortraitPresenter& InstantiatePortrait(const std::string& templateName, Transform& parent) = 0;
};

// Shows who speaks, with the face that they make.
INpcPortraitPresenter& CreateNpcUI(const Npc& npc, Transform& parent, IPipoAssetBundle& assetBundle,
                                   const DialogueCharTable& dialogueCharTable);

}
