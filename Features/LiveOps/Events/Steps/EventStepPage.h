#pragma once

#include <algorithm>
#include <optional>

#include "Base/Interface/RectTransformUtils.h"
#include "Base/Scenes/Transforms.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"

namespace Nimb::Game {

// A track of missions that open one after another, each a UIEventStepCellPresenter. One tap takes all rewards that
// wait.
template <class Cell>
class EventStepPage : public EventPagePresenter {
public:
    void Init() override {}
    void Purge() override {
        if (_life) _life->CancelAndDispose();
        _life.reset();
    }

protected:
    // Whether the page was not on screen before.
    bool LoadSteps(const EventKey& eventKey) {
        const bool isNew = !_life;
        if (isNew) _life.emplace();
        _eventKey = eventKey;
        _items = _eventMemberItemBuilder->GetForwardOrderMissionInfos(eventKey);
        Framework::SceneObjectUtils::ReallocateItemToGivenCount(_container, _cellRoot.Get(), *_cellTemplate, _cells,
                                                                static_cast<int>(_items.size()));
        for (const Handle<Cell>& cell : _cells) cell->Init([this] { HandleOnClickReceive(); });
        return isNew;
    }
    // How far each mission is by now.
    void RefreshSteps() {
        _items = _eventMemberItemBuilder->GetForwardOrderMissionInfos(_eventKey);
        for (std::size_t i = 0; i < _items.size(); ++i) _cells[i]->SetMissionState(_items[i].second);
    }
    // As near to the middle as the ends allow. The layout has to be as it will be seen.
    void Focus(const RectTransform& target) const {
        LayoutRebuilder::ForceRebuildLayoutImmediate(*_scrollRect->Content);
        const Vector2 place =
            RectTransformUtils::FocusContentInViewport(target, _scrollRect->ViewportRectangle(), *_scrollRect->Content);
        SetLocalPosX(*_scrollRect->Content, place.x);
    }
    Cell& CellAt(std::size_t index) const { return *_cells[index]; }

    Handle<ScrollRect> _scrollRect;
    Handle<RectTransform> _cellRoot;
    Handle<Cell> _cellTemplate;
    Container* _container = nullptr;
    const EventMemberItemBuilder* _eventMemberItemBuilder = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;

    EventKey _eventKey;
    std::vector<ForwardOrderEventMissionItem> _items;

private:
    void HandleOnClickReceive() {
        _flow.Run([this] {
            std::vector<EventMissionKey> keys;
            for (const auto& [info, state] : _items) {
                if (state == ForwardOrderEventMissionState::Receivable) keys.push_back(info->Key);
            }
            return _eventPanelServant->ReceiveMissionRewardAsync(
                keys, [this, keys] { ShowAsReceived(keys); }, _life->Token());
        });
    }
    void ShowAsReceived(const std::vector<EventMissionKey>& keys) {
        RefreshSteps();
        for (std::size_t i = 0; i < _items.size(); ++i) {
            if (std::ranges::find(keys, _items[i].first->Key) != keys.end()) _cells[i]->SetAsReceived();
        }
    }

    // Those that the missions don't need are hidden at the end.
    std::vector<Handle<Cell>> _cells;
    OneFlow _flow;
    // From when the page comes on screen until it leaves. It may be loaded again in the middle of a claim.
    std::optional<CancellationSource> _life;
};

}
