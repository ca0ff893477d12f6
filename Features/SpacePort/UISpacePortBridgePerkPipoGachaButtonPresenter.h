#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Features/SpacePort/Fwd.h"

namespace Nimb::Framework {
class UIElementImageAsync;
}

namespace Nimb::Game {

class UIPipoFullImageRenderPresenter;

// Who comes through the gates in this season, and until when. Between seasons the door is plain.
class UISpacePortBridgePerkPipoGachaButtonPresenter : public Component {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<UISpacePortBridgePerkPipoGachaButtonPresenter>& record);

private:
    // The one that has been open for longest. Null between seasons.
    const PipoGachaGateInfo* FindSeasonGate() const;
    void Show(const PipoGachaGateInfo& gate) const;
    void ShowTerm(const PipoGachaGateInfo& gate) const;

    Handle<UIPipoFullImageRenderPresenter> _pipoSkeletonImage;
    Handle<UIText> _pickupTimeText, _pipoNameText;
    // For a Pipo who lives here already.
    Handle<SceneObject> _checkImage;
    Handle<Framework::UIElementImageAsync> _passportProfileImage;
    // Its states: no gate, and one.
    Handle<Framework::SimpleFSMController> _onOffFsmController;
    const IClock* _clock = nullptr;
    const PerkPipoDetailTable* _perkPipoDetailTable = nullptr;
    const PipoGachaGateTable* _pipoGachaGateTable = nullptr;
    const PerkPipoRecordSet* _perkPipoRecordSet = nullptr;
    const TextRepo* _textRepo = nullptr;
};

}
