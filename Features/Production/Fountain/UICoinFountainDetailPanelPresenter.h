/*
 * Declares the pooled panel of the fountain. One showing lasts from LoadContents to Purge, and the
 * focus link, gain targets, bubble timer and cancellation source belong to that span. The widgets
 * are fields of the component, while the services are injected.
 */
#pragma once

#include "Base/Scenes/SceneObjectPool.h"
#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Production/Fwd.h"
#include "Game/Travel/Focus/SegmentFocusService.h"

namespace Nimb::Framework {
// Named here just for handles and pointers, so a declaration is enough.
class PipelineDefComponent;
class PlugConnectBehaviour;
class ShowTopCurrencyListBehaviour;
struct IPipelineSystemFactory;
}

namespace Nimb::Game {

class UIBuildingNamePresenter;
class UIBuildingTypePresenter;

// The fountain, and over it a coin as soon as there is something to collect.
class UICoinFountainDetailPanelPresenter : public Component, public IRecyclable {
public:
    // Comes first in each showing and must be paired with Purge before the panel is used again.
    void LoadContents(const SegmentRecord& fountain);
    void HandleOnClickBubble();

    void Purge() override;
    static void Describe(ComponentRecord<UICoinFountainDetailPanelPresenter>& record);

private:
    void Focus(const SegmentRecord& fountain);
    // What there is to collect, and how far the next period is.
    void ShowSupply();
    // Hides the bubble at once and sets the time of its next appearance.
    void ScheduleBubble();
    void ShowBubble();
    void HideBubble();
    Task<> CollectBlockPiecesAsync();

    Handle<UIBuildingNamePresenter> _buildingName;
    Handle<UIBuildingTypePresenter> _buildingType;
    Handle<UICoinFountainSupplyPresenter> _supplyPresenter;
    // The fountain stands in its middle.
    Handle<RectTransform> _focusArea;
    Handle<Framework::PipelineDefComponent> _pipelineDef;
    Handle<UIBlockPieceBubble> _bubble;
    // The pieces fly there.
    Handle<Framework::ShowTopCurrencyListBehaviour> _balance;
    // Null until injected, so LoadContents must not run before that.
    ISegmentFocusService* _segmentFocusService = nullptr;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    const ResidenceBlockPieceSupplyCalculator* _supply = nullptr;
    CoinFountainCollector* _collector = nullptr;
    GainFlow* _gains = nullptr;
    IScheduler* _scheduler = nullptr;

    Handle<Framework::PlugConnectBehaviour> _pipelineConnection;
    SegmentFocusLink _segmentFocusLink;
    // The purse stays a target for the pieces while these are held.
    std::vector<Subscription> _gainTargets;
    TimedCall _appearance{*this};
    OneFlow _collection;
    // Covers one showing, so a collection begun in it can tell that it is over.
    CancellationSource _cts;
};

}
