#pragma once

#include <vector>

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Tasks/Task.h"
#include "Features/Settings/Fwd.h"

namespace Nimb::Data {
struct CreditsDataGroup;
struct CreditsTable;
}
namespace Nimb::Framework {
struct IPanelExit;
}

namespace Nimb::Game {

// All who have made the game roll by, once. They hurry as long as a finger is on the screen.
class UICreditsPanelPresenter : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    void Prompt();
    void HandleOnClickToSkip(bool playFast) { _isFast = playFast; }
    void HandleBackKeyInvoke();

    void OnPointerDown(PointerEventData&) override { HandleOnClickToSkip(true); }
    void OnPointerUp(PointerEventData&) override { HandleOnClickToSkip(false); }
    void OnUpdate() override;
    static void Describe(ComponentRecord<UICreditsPanelPresenter>& record);

private:
    float RowHeight() const { return _scrollView->ItemSize().y + _scrollView->ItemPadding.y; }
    ListViewItem* OnGetItemByRowColumn(int itemIndex);
    ListViewItem& NamesRow(const Data::CreditsDataGroup& group, int row);
    Task<> ClosePanelAsync();

    // Its templates are a title, a row of names, and nothing.
    Handle<GridView> _scrollView;
    // In seconds, and how much of that it takes in a hurry.
    float _durationPerItem = 0.6f;
    float _fast = 0.2f;
    const Data::CreditsTable* _creditsTable = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;

    int _emptyItemCount = 0;
    float _totalHeight = 0;
    float _rolledHeight = 0;
    bool _isFast = false;
    bool _isClosing = false;
};

}
