/*
 * Declares the presenter of a single chapter, which keeps the keys, index and token of its last
 * load so that it can repeat that load without help from the page.
 */
#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"

namespace Nimb::Framework {
class Alert;
struct ISoundPlayer;
}

namespace Nimb::Game {

class UIEventSpecialRewardPresenter;
// An enum class declared like this is already complete, with int beneath it, so _groupState can be
// a member without the header that names the values.
enum class EventMissionGroupState;
struct IForceUIMoveService;

// A chapter of a story: its missions, and what it pays when all of them are done.
class UIEventCollaborationMissionGroupPresenter : public Component {
public:
    using OnReceiveGroupReward = std::function<void(const EventGroupKey& eventGroupKey)>;

    // Whatever the page asks the server for, or tells, runs in its flow.
    void Init(OneFlow& pageFlow, OnReceiveGroupReward onReceiveGroupReward);
    // The index begins with 0.
    void LoadContents(const EventKey& eventKey, const EventGroupKey& eventGroupKey, int chapterIndex,
                      CancellationToken ct);
    // The keys are copied, since LoadContents takes them by reference and writes to these very
    // members. It repeats the last load, so there has to have been one.
    void Refresh() { LoadContents(EventKey(_eventKey), EventGroupKey(_eventGroupKey), _chapterIndex, _ct); }

    void HandleOnClickPlayChapter();
    void HandleOnClickReceiveGroupReward();
    static void Describe(ComponentRecord<UIEventCollaborationMissionGroupPresenter>& record);

private:
    ListViewItem* OnGetItemByIndex(ListView& listView, int index);
    void HandleOnClickReceive(const EventMissionKey& missionKey);
    void HandleOnClickActionButton(const EventMissionMemberInfo& info);
    void ShowReward(const EventMissionGroupInfo& group);
    void ShowProgress();

    Handle<ListView> _listView;
    Handle<UIText> _titleText;
    Handle<Framework::UIElementImageAsync> _thumbnailImage;
    Handle<Framework::SimpleFSMController> _groupMissionFSMController;
    Handle<UIEventSpecialRewardPresenter> _groupReward;
    Handle<UIText> _progressText;
    Handle<SlicedFilledImage> _progressGauge;
    const EventRecordSet* _eventRecordSet = nullptr;
    const EventMemberItemBuilder* _eventMemberItemBuilder = nullptr;
    const EventMissionGroupTable* _eventMissionGroupTable = nullptr;
    IForceUIMoveService* _forceUIMoveService = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;
    Container* _diContainer = nullptr;

    // Pairs each mission's info with its state. The list and the progress both read it, and each
    // load replaces it whole.
    std::vector<EventMissionItem> _items;
    EventKey _eventKey;
    EventGroupKey _eventGroupKey;
    int _chapterIndex = 0;
    // Set by ShowProgress on each load, so a tap on the group reward is judged by what was loaded
    // last and not by the records of the moment.
    EventMissionGroupState _groupState{};
    // Comes from the page, which cancels it in Purge and hands out the same source's token on each
    // reload until then.
    CancellationToken _ct;
    // Not owned: it is the page's own flow, so the page has to outlive this pointer's use.
    OneFlow* _pageFlow = nullptr;
    OnReceiveGroupReward _onReceiveGroupReward;
};

}
