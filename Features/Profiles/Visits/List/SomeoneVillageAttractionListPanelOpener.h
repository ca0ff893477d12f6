#pragma once

#include <optional>

#include "Base/Scenes/Actions.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Model {
struct ISomeoneVillageVisitInfoProvider;
}

namespace Nimb::Game {

class UISomeoneVillageAttractionListPresenter;

class SomeoneVillageAttractionListPanelOpener : public Object {
public:
    explicit SomeoneVillageAttractionListPanelOpener(Framework::PanelOpener& panelOpener) : _panelOpener(panelOpener) {}

    // With all attractions that have blocks of their own.
    Task<UISomeoneVillageAttractionListPresenter*> OpenAsync(std::shared_ptr<VillageRecord> villageRecord, Mid owner);

private:
    Framework::PanelOpener& _panelOpener;
};

// Lists what the visited player has built. A tap on the bubble over one of his attractions leads there as well.
class ShowSomeoneVillageAttractionListBehaviour : public Base::ActionBehaviour {
public:
    void Execute() override;

    void OnStart() override;
    void OnDestroy() override { _bubbles.Dispose(); }
    static void Describe(ComponentRecord<ShowSomeoneVillageAttractionListBehaviour>& record);

private:
    static bool HasAttraction(const VillageRecord& village);
    void Open(std::optional<SegmentGuid> selected);
    Task<> OpenAsync(std::optional<SegmentGuid> selected);

    // Its second state belongs to villages that have some.
    Handle<Framework::SimpleFSMController> _fsmController;
    SomeoneVillageAttractionListPanelOpener* _opener = nullptr;
    const Model::ISomeoneVillageVisitInfoProvider* _visit = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Framework::Alert* _alert = nullptr;
    Handle<UISomeoneVillageAttractionListPresenter> _panel;
    OneFlow _opening;
    Subscription _bubbles;
};

}
