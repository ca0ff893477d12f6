/*
 * Rolls the credits table up the screen once and then closes the panel. Prompt counts the rows and
 * sets the total height, OnUpdate moves the content each frame, and the grid view asks
 * OnGetItemByRowColumn for the row at an index. Counting and lookup both rely on RowsOf, so they
 * have to stay in step. The back key and the end of the roll share one way out.
 */
#include "Features/Settings/Credits/UICreditsPanelPresenter.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Data/Tables/Settings/CreditsTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Settings/Credits/CreditsRows.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/System/Scenes/SceneTransitioner.h"

namespace Nimb::Game {

using Data::CreditsDataGroup;
using Framework::SceneTransitioner;

namespace {

// These values go to NewListViewItem as they are, so their order has to match that of the
// templates.
enum CreditsRow { Title, Names, Nothing };

// At least one, so that a group with zero columns does not cause a division by zero in RowsOf.
int ColumnsOf(const CreditsDataGroup& group) { return std::max(group.NumberOfColumn, 1); }
// With its title.
int RowsOf(const CreditsDataGroup& group) { return (group.Size() + ColumnsOf(group) - 1) / ColumnsOf(group) + 1; }

// A missing name or part becomes an empty text, which the row then hides.
std::pair<std::string, std::string> NameAndPartOf(const CreditsDataGroup& group, std::size_t index) {
    if (!group.HasPart()) return {group.Name[index], ""};
    const std::vector<std::string>& entry = (*group.NameAndPart)[index];
    return {entry.empty() ? "" : entry[0], entry.size() > 1 ? entry[1] : ""};
}

}

void UICreditsPanelPresenter::Prompt() {
    const float viewHeight = _scrollView->Viewport().Size().y;
    // The last names leave the screen as well.
    _scrollView->Padding.Bottom = static_cast<int>(viewHeight);
    _scrollView->RefreshItemSize();
    // Empty rows come first, so the names start near the bottom edge. The fraction is dropped: a
    // view of 1000 with items of 80 gives 12.
    _emptyItemCount = static_cast<int>(viewHeight / _scrollView->ItemSize().y);
    int rows = _emptyItemCount;
    for (const CreditsDataGroup& group : _creditsTable->Group) rows += RowsOf(group);
    _scrollView->Initialize(rows, [this](GridView&, int index, int, int) { return OnGetItemByRowColumn(index); });
    _totalHeight = RowHeight() * static_cast<float>(rows);
}

void UICreditsPanelPresenter::OnUpdate() {
    // Before Prompt both heights are zero, so nothing moves or closes. After the end this also
    // stops further updates.
    if (_rolledHeight >= _totalHeight) return;
    const float secondsPerRow = _durationPerItem * (_isFast ? _fast : 1);
    // With the default 0.6 seconds per row and a row height of 90, this makes 150 units a second;
    // in a hurry a row takes 0.12 seconds, which makes 750.
    _rolledHeight += RowHeight() / secondsPerRow * Time::Delta();
    _scrollView->Content().SetAnchoredPosition({0, std::round(std::min(_rolledHeight, _totalHeight))});
    if (_rolledHeight >= _totalHeight) HandleBackKeyInvoke();
}

ListViewItem* UICreditsPanelPresenter::OnGetItemByRowColumn(int itemIndex) {
    int row = itemIndex - _emptyItemCount;
    if (row < 0) return &_scrollView->NewListViewItem(Nothing);
    // Takes off whole groups until the row falls within one. With groups of 4 and 3 rows, row 5
    // becomes row 1 of the second group, its first row of names. There is no test for the end, so
    // the index has to stay below the count given to Initialize.
    auto group = _creditsTable->Group.begin();
    while (row >= RowsOf(*group)) row -= RowsOf(*group++);
    if (row > 0) return &NamesRow(*group, row - 1);
    ListViewItem& title = _scrollView->NewListViewItem(Title);
    title.GetComponent<CreditsSubtitlePresenter>()->LoadContents(group->Title);
    return &title;
}

ListViewItem& UICreditsPanelPresenter::NamesRow(const CreditsDataGroup& group, int row) {
    // The last row may be short: with 7 names in 3 columns, row 2 runs from 6 up to, but not
    // including, 7.
    const int first = row * ColumnsOf(group), end = std::min(first + ColumnsOf(group), group.Size());
    std::vector<std::pair<std::string, std::string>> people;
    for (int i = first; i < end; ++i) people.push_back(NameAndPartOf(group, static_cast<std::size_t>(i)));
    ListViewItem& names = _scrollView->NewListViewItem(Names);
    names.GetComponent<CreditsNamesPresenter>()->LoadContents(people);
    return names;
}

void UICreditsPanelPresenter::HandleBackKeyInvoke() {
    // By the key and by the end of the names, whichever comes first.
    if (!std::exchange(_isClosing, true)) ClosePanelAsync();
}

Task<> UICreditsPanelPresenter::ClosePanelAsync() {
    // Also when the panel goes by itself meanwhile.
    const Subscription uncovered([] { SceneTransitioner::Instance().PlayBackwardAsync(1); });
    co_await IfAlive(*this, SceneTransitioner::Instance().PlayForwardAsync(1));
    // Comes after the forward transition, so the panel leaves while the screen is covered.
    _panelExit->ExitAsync();
}

void UICreditsPanelPresenter::Describe(ComponentRecord<UICreditsPanelPresenter>& record) {
    using Self = UICreditsPanelPresenter;
    record.Fields<&Self::_scrollView, &Self::_durationPerItem, &Self::_fast>();
    record.Operations<&Self::HandleBackKeyInvoke>();
    record.Injects<&Self::_creditsTable, &Self::_panelExit>();
}

namespace {
const RegisterComponent<UICreditsPanelPresenter> registeredUICreditsPanelPresenter;
}

}
