#pragma once

#include "Engine/Interface/ListView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPlayerListCellPresenter.h"

namespace Nimb::Game {

// A list of players, of whom one can be chosen.
class UILeaderboardRows : public Component {
public:
    // With nobody when the player has tapped the chosen one again.
    Event<const std::optional<Mid>&> OnClickPlayer;

    void OnAwake() override;
    static void Describe(ComponentRecord<UILeaderboardRows>& record);

protected:
    void ShowRows(std::vector<LeaderboardRow> rows, ListPosition position);
    void RefreshRow(const Mid& mid);
    void HandleOnClickPlayer(const Mid& mid);
    // Does not tell anybody.
    void ClearSelection() { _selected.reset(); }
    Selection SelectionOf(const Mid& mid) const { return _selected == mid ? Selection::Selected : Selection::None; }
    // None for somebody who is not listed.
    std::optional<int> IndexOf(const Mid& mid) const;
    const std::vector<LeaderboardRow>& Rows() const { return _rows; }
    // Once for each cell.
    virtual void Prepare(UILeaderboardPlayerListCellPresenter& cell);

    Handle<ListView> _listView;
    Container* _diContainer = nullptr;

private:
    ListViewItem* OnGetItemByIndex(ListView& list, int index);

    std::vector<LeaderboardRow> _rows;
    // Stays with the player when the places change.
    std::optional<Mid> _selected;
};

}
