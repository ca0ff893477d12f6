#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"

namespace Nimb::Game {

class UIEventCollaborationMissionChapterGroupPresenter;
class UIEventCollaborationMissionGroupPresenter;

// A story in chapters, which begins with a gift in a box: the first group of the event.
class UIEventCollaborationMissionPagePresenter : public EventPagePresenter {
public:
    void Init() override;
    void LoadContents(const EventKey& eventKey) override;
    // Shows one group.
    void LoadContents(const EventKey& eventKey, const EventGroupKey& eventGroupKey,
                      const std::vector<EventGroupKey>& chapters);
    void Purge() override;

    void HandleOnSelectChapter(const EventGroupKey& eventGroupKey);
    void HandleOnReceiveGroupReward(const EventGroupKey& eventGroupKey);
    void HandleOnClickGiftBox();
    static void Describe(ComponentRecord<UIEventCollaborationMissionPagePresenter>& record);

private:
    const EventGroupKey& GetFirstEventGroupKey(const EventKey& eventKey) const;
    void Reload();
    Task<> OpenGiftBoxAsync(EventGroupKey box, CancellationToken ct);
    Task<> PlayOpeningAsync(CancellationToken ct);

    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIEventCollaborationMissionGroupPresenter> _missionGroupPresenter;
    Handle<UIEventCollaborationMissionChapterGroupPresenter> _chapterGroupPresenter;
    Handle<Animator> _giftBoxAnimator;
    std::string _giftBoxOpenStateName;
    const EventRecordSet* _eventRecordSet = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;
    const EventDataTable* _eventDataTable = nullptr;
    const EventMissionGroupTable* _eventMissionGroupTable = nullptr;

    EventKey _eventKey;
    EventGroupKey _eventGroupKey;
    std::vector<EventGroupKey> _chapters;
    // From the first load until the page leaves the screen: stories hide the panel, and it is loaded anew behind them.
    std::optional<CancellationSource> _cts;
    OneFlow _flow;
};

}
