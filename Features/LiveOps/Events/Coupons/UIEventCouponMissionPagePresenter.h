#pragma once

#include "Features/LiveOps/Events/Missions/EventMissionListPage.h"

namespace Nimb::Game {

class UIEventCouponMissionCellPresenter;

// Errands, each with a card for its stamps.
class UIEventCouponMissionPagePresenter : public EventMissionListPage {
public:
    // The row that matters most to the player. There has to be one.
    UIEventCouponMissionCellPresenter& GetFocusTarget() const;
    static void Describe(ComponentRecord<UIEventCouponMissionPagePresenter>& record);

protected:
    void ShowItems() override;
    void ShowReceived(int index) override;

private:
    void FillCell(int index);

    Handle<ScrollRect> _scrollRect;
    Handle<UIEventCouponMissionCellPresenter> _originalCell;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
    BlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    Container* _diContainer = nullptr;

    std::vector<Handle<UIEventCouponMissionCellPresenter>> _cells;
};

}
