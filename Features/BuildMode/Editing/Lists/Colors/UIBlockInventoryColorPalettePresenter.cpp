/*
 * Shows the colours one row at a time, or all rows at once when expanded, and remembers the chosen
 * colour in the preferences. Construct finds the starting colour, and OnStart then builds the rows
 * and loads them, so it has to run second. Choosing a colour updates the index, the single row,
 * all expanded rows and the preference together. Paging with the arrows only changes which row is
 * shown and leaves the choice alone.
 */
#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorPalettePresenter.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Blocks/BlockMembershipTable.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorRowPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIBlockInventoryColorPalettePresenter::Construct(const BlockMembershipRichTable& colors,
                                                      PreferenceCollection& preferences) {
    _colors = &colors;
    _preferences = &preferences;
    // Without a saved choice, the initial colour set on the component is used.
    const int last =
        preferences.LastSelectedMembershipBlockColorKey.GetOrDefault(_initialMembershipColorKey.GetValue());
    _selectedIndex = IndexOf(BlockMembershipColorKey(last));
}

// The first one for a colour that is offered no more.
int UIBlockInventoryColorPalettePresenter::IndexOf(BlockMembershipColorKey key) const {
    const auto color = std::ranges::find(*_colors, key, &BlockMembershipRichInfo::Key);
    return color == _colors->end() ? 0 : static_cast<int>(color - _colors->begin());
}

int UIBlockInventoryColorPalettePresenter::ColumnCount() const { return _mainRowPresenter->ColumnCount(); }
// Rounds up: 13 colours in 6 columns give (13 + 5) / 6 = 3 rows. The main row must have at least
// one column.
int UIBlockInventoryColorPalettePresenter::RowCount() const {
    // One is there even without colours.
    return std::max(1, (_colors->Count() + ColumnCount() - 1) / ColumnCount());
}

const BlockMembershipRichInfo& UIBlockInventoryColorPalettePresenter::SelectedColorInfo() const {
    // Static, because the caller gets a reference that must outlive the call.
    static const BlockMembershipRichInfo none;
    return _colors->Count() > 0 ? (*_colors)[_selectedIndex] : none;
}

void UIBlockInventoryColorPalettePresenter::OnStart() {
    const RectTransform& main = _mainRowPresenter->Owner().GetRectTransform();
    // The resting place is read before any slide can move the row. All later positions are
    // measured from it.
    _rowAnchoredPosition = main.AnchoredPosition();
    _mainRowPresenter->Init([this](BlockMembershipColorKey key) { SelectColorKey(key); });
    // The single row never carries the mark of the selected row; only expanded rows do.
    _mainRowPresenter->SetAsSelectedRow(false);
    _subRowPresenter = CopyRow(*main.Parent());
    while (std::ssize(_expandedColorRowPresenters) < RowCount()) AddExpandedRow();
    // Needs the copied row and every expanded row to exist already. It also writes the preference,
    // so a saved colour that is offered no more gives way to the first one.
    SelectColorKeyWithoutNotify(SelectedColorInfo().Key());
}

UIBlockInventoryColorRowPresenter& UIBlockInventoryColorPalettePresenter::CopyRow(Transform& parent) {
    auto& row =
        *Templates::Instantiate(_mainRowPresenter->Owner(), &parent).GetComponent<UIBlockInventoryColorRowPresenter>();
    // Each copy is wired up by itself, so a click in any row ends in SelectColorKey.
    row.Init([this](BlockMembershipColorKey key) { SelectColorKey(key); });
    return row;
}

void UIBlockInventoryColorPalettePresenter::AddExpandedRow() {
    const float step = _rowHeight + _expandedRowSpacing;
    // The number of rows so far is the index of the new one. With a height of 110 and a spacing of
    // 10 the step is 120, so the third row lies 240 below the first, and the container becomes 3 *
    // 120 - 10 = 350 high.
    const auto row = static_cast<float>(_expandedColorRowPresenters.size());
    auto& presenter = CopyRow(*_expandedRows);
    presenter.Owner().GetRectTransform().SetAnchoredPosition(_rowAnchoredPosition - Vector2(0, row * step));
    _expandedRows->SetSizeDelta({_expandedRows->SizeDelta().x, (row + 1) * step - _expandedRowSpacing});
    _expandedColorRowPresenters.emplace_back(presenter);
}

void UIBlockInventoryColorPalettePresenter::SelectColorKey(BlockMembershipColorKey key) {
    SelectColorKeyWithoutNotify(key);
    // Told last, when everything already shows the new colour. Listeners get the colour really
    // selected, which is the first one if the key was not found.
    OnClickColor(SelectedColorInfo());
}

void UIBlockInventoryColorPalettePresenter::SelectColorKeyWithoutNotify(BlockMembershipColorKey key) {
    _selectedIndex = IndexOf(key);
    // Sets the selected row that the loop below compares with, so it must come first. Index 8 in 6
    // columns lies in row 1.
    SelectRowWithoutTransition(_selectedIndex / ColumnCount());
    for (int row = 0; row < RowCount(); ++row) {
        UIBlockInventoryColorRowPresenter& presenter = *_expandedColorRowPresenters[static_cast<std::size_t>(row)];
        LoadRow(presenter, row);
        presenter.SetAsSelectedRow(row == _selectedRowIndex);
    }
    _preferences->LastSelectedMembershipBlockColorKey.Set(key.GetValue());
}

void UIBlockInventoryColorPalettePresenter::LoadRow(UIBlockInventoryColorRowPresenter& presenter, int row) const {
    presenter.LoadContents(*_colors, row * ColumnCount(), SelectedColorInfo().Key());
}

void UIBlockInventoryColorPalettePresenter::SelectRowWithoutTransition(int row) {
    RectTransform& main = _mainRowPresenter->Owner().GetRectTransform();
    // A slide still running would go on moving the row away from its resting place.
    Tweens::Kill(main);
    main.SetAnchoredPosition(_rowAnchoredPosition);
    LoadRow(*_mainRowPresenter, row);
    _subRowPresenter->Owner().SetActive(false);
    _selectedRowIndex = row;
}

void UIBlockInventoryColorPalettePresenter::SelectRow(int row, Way way) {
    // With Up, the old row leaves to one height above and the new one comes from one height below.
    // Down mirrors this.
    const Vector2 step(0, way == Way::Up ? _rowHeight : -_rowHeight);
    // The copy takes over the old row, so this has to happen before the selected row index
    // changes.
    LoadRow(*_subRowPresenter, _selectedRowIndex);
    LoadRow(*_mainRowPresenter, row);
    _subRowPresenter->Owner().SetActive(true);
    Slide(_subRowPresenter->Owner().GetRectTransform(), _rowAnchoredPosition, _rowAnchoredPosition + step);
    Slide(_mainRowPresenter->Owner().GetRectTransform(), _rowAnchoredPosition - step, _rowAnchoredPosition);
    _selectedRowIndex = row;
}

void UIBlockInventoryColorPalettePresenter::Slide(RectTransform& row, Vector2 from, Vector2 to) const {
    // A quick second click can come in the middle of a slide. The old tween must end before the
    // row is put at its new start.
    Tweens::Kill(row);
    row.SetAnchoredPosition(from);
    TweenAnchoredPosition(row, to, _rowSwitchDuration).SetEase(_rowSwitchEasingFunction);
}

void UIBlockInventoryColorPalettePresenter::HandleOnToggleExpanded() {
    _expanded = !_expanded;
    _expandedRows->Owner().SetActive(_expanded);
    _expandedFSMController->TransitionToState(_expanded);
}

void UIBlockInventoryColorPalettePresenter::HandleOnClickSelectPreviousRow() {
    // Adding the row count less one keeps the value from going negative: from row 0 of 3 it gives
    // 2 % 3 = 2, the last row. While all rows are shown there is nothing to page through.
    if (!_expanded) SelectRow((_selectedRowIndex + RowCount() - 1) % RowCount(), Way::Down);
}
void UIBlockInventoryColorPalettePresenter::HandleOnClickSelectNextRow() {
    if (!_expanded) SelectRow((_selectedRowIndex + 1) % RowCount(), Way::Up);
}

void UIBlockInventoryColorPalettePresenter::Describe(ComponentRecord<UIBlockInventoryColorPalettePresenter>& record) {
    using Self = UIBlockInventoryColorPalettePresenter;
    record.Fields<&Self::_mainRowPresenter, &Self::_expandedRows, &Self::_expandedFSMController,
                  &Self::_initialMembershipColorKey, &Self::_rowHeight, &Self::_rowSwitchDuration,
                  &Self::_rowSwitchEasingFunction, &Self::_expandedRowSpacing>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::HandleOnToggleExpanded, &Self::HandleOnClickSelectPreviousRow,
                      &Self::HandleOnClickSelectNextRow>();
}

namespace {
const RegisterComponent<UIBlockInventoryColorPalettePresenter> registeredUIBlockInventoryColorPalettePresenter;
}

}
