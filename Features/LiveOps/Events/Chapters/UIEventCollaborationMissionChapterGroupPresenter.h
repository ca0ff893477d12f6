/*
 * Declares the list of an event's chapters, which keeps its cells between loads and reports the
 * open chapter that is tapped.
 */
#pragma once

#include <vector>

#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionChapterCellPresenter.h"

namespace Nimb::Framework {
class Alert;
}

namespace Nimb::Game {

// All chapters of a story, of which the player can read those that are open.
class UIEventCollaborationMissionChapterGroupPresenter : public Component {
public:
    using State = UIEventCollaborationMissionChapterCellPresenter::State;
    using OnSelectChapter = std::function<void(const EventGroupKey& eventGroupKey)>;

    void Init(OnSelectChapter onSelectChapter) { _onSelectChapter = std::move(onSelectChapter); }
    // The order of chapters is the order of the cells, and each key in it is looked up among the
    // records of eventKey. The group shown may be absent from the list, as the gift box is, and
    // then no cell is selected.
    void LoadContents(const EventKey& eventKey, const EventGroupKey& eventGroupKey,
                      const std::vector<EventGroupKey>& chapters);
    void HandleOnSelectChapter(const EventGroupKey& eventGroupKey, State state, int index);
    static State GetCellState(bool selected, bool receivedGroupReward, bool isLocked);
    static void Describe(ComponentRecord<UIEventCollaborationMissionChapterGroupPresenter>& record);

private:
    Handle<Transform> _cellRoot;
    Handle<UIEventCollaborationMissionChapterCellPresenter> _originalCell;
    const EventRecordSet* _eventRecordSet = nullptr;
    const EventPanelServant* _eventPanelServant = nullptr;
    Framework::Alert* _alert = nullptr;

    std::vector<Handle<UIEventCollaborationMissionChapterCellPresenter>> _cells;
    OnSelectChapter _onSelectChapter;
    // Counted from 0; LoadContents writes it and the alert for a locked chapter reads it.
    int _lastOpenedChapterIndex = 0;
};

}
