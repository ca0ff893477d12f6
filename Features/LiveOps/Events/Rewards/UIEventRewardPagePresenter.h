#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Tweens/Tween.h"
#include "Features/LiveOps/Events/Missions/EventMissionListPage.h"

namespace Nimb::Game {

// What the cells of a track are made from.
class UIEventRewardCellProvider : public Component {
public:
    UIEventRewardCellPresenter& Reward() const { return *_reward; }
    static void Describe(ComponentRecord<UIEventRewardCellProvider>& record);

private:
    Handle<UIEventRewardCellPresenter> _reward;
};

enum class ScrollDirection { None, Horizontal, Vertical };

// The missions of an event as a track of rewards, which begins with those that were taken.
class UIEventRewardPagePresenter : public EventMissionListPage {
public:
    // After each load.
    Event<> OnLoadContents;
    // The reward of this cell has been taken.
    Event<int> OnRefreshCell;

    // To the first reward that was not taken yet.
    Task<> ScrollToReceivableRewardAsync(float duration);
    void Purge() override;
    static void Describe(ComponentRecord<UIEventRewardPagePresenter>& record);

protected:
    EventMemberItemBuilder::Sorter Order() const override;
    void ShowItems() override;
    void ShowReceived(int index) override;

private:
    void MakeCells();
    void MakeDecoration(const Handle<SceneObject>& original, Handle<SceneObject>& decoration);
    void FillCell(int index);
    // From the beginning of the track, along its direction.
    float PlaceOf(int index) const;

    Handle<RectTransform> _cellRoot;
    Handle<UIEventRewardCellProvider> _originalCell;
    Handle<SceneObject> _decoHeadTemplate, _decoTailTemplate;
    ScrollDirection _scrollDirection = ScrollDirection::None;
    float _scrollDuration = 1;
    // Otherwise the track is there at once.
    bool _scroll = true;
    BlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    Container* _diContainer = nullptr;

    std::vector<Handle<UIEventRewardCellProvider>> _cells;
    Handle<SceneObject> _decoHead, _decoTail;
    Tween _scrolling;
};

}
