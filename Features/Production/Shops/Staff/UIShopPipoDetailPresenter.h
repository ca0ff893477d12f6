#pragma once

#include <optional>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

class UIPipoFullImageRenderPresenter;
class UISimplePipoTalentPresenter;

// One Pipo that works in a shop or could, with the button that hires or dismisses it.
class UIShopPipoDetailPresenter : public Component {
public:
    enum class ButtonState { None, Placement, Removal };

    void SetTargetSegment(SegmentGuid segmentGuid) { _segmentGuid = segmentGuid; }
    // With what the team would gain by it, or lose.
    void LoadContents(std::shared_ptr<PerkPipoRecord> pipo, int targetSlotIndex, ButtonState button,
                      std::optional<MasteryPoint> delta = {});
    void HandleOnClickPlaceInShopButton();
    void HandleOnClickRemoveFromShopButton();
    void HandleOnClickCloseButton();
    static void Describe(ComponentRecord<UIShopPipoDetailPresenter>& record);

private:
    void ShowPipo();
    void ShowDelta(std::optional<MasteryPoint> delta);

    Handle<UIPipoFullImageRenderPresenter> _pipoSkeletonImage;
    // What is written of the Pipo.
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Handle<Framework::SimpleFSMController> _buttonTypeFSMController, _talentFSMController;
    Handle<UIText> _masteryPointText;
    // One for each level.
    std::vector<Handle<SceneObject>> _pipoLevel;
    Handle<SceneObject> _deltaMasteryPointRoot;
    Handle<Framework::SimpleFSMController> _deltaMasteryPointTypeFSMController;
    Handle<UIText> _deltaMasteryPointText;
    Handle<UISimplePipoTalentPresenter> _pipoTalentInfoPresenter;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    const PerkPipoRichTable* _perks = nullptr;
    const ShopProductionRecord* _production = nullptr;
    ShopDetailEventBus* _events = nullptr;
    ShopDetailPanelServant* _servant = nullptr;

    SegmentGuid _segmentGuid;
    std::shared_ptr<PerkPipoRecord> _perkPipoRecord;
    int _targetSlotIndex = 0;
    // A swap is two requests, between which the player can tap again.
    OneFlow _change;
};

}
