/*
 * Shows a grid of hair or skin colours and applies the one that is clicked. A concrete list
 * collects the unlockable colours of its table in Construct, which also initializes the grid, so
 * this must happen before LoadContents sets the count and scrolls to the current colour. A click
 * goes from the cell's callback to the list, which moves the mark and lets the subclass pass the
 * key to the servant.
 */
#include "Features/Profiles/Wardrobe/Lists/UIMypoColorListPresenter.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"

namespace Nimb::Game {

void UIMypoColorCellPresenter::LoadContents(PipoFashionKey key, const std::string& icon,
                                            std::function<void(PipoFashionKey)> callback) {
    _fashionKey = key;
    _callback = std::move(callback);
    _iconImage->SetCataloguedSpriteAsync(icon, Framework::Placeholder::Skipped);
}

void UIMypoColorCellPresenter::HandleOnClick() {
    // Calling an empty std::function throws, so a cell that was given no callback ignores the
    // click.
    if (_callback) _callback(_fashionKey);
}

void UIMypoColorCellPresenter::Describe(ComponentRecord<UIMypoColorCellPresenter>& record) {
    using Self = UIMypoColorCellPresenter;
    record.Fields<&Self::_selectFSMController, &Self::_iconImage>();
    record.Operations<&Self::HandleOnClick>();
}

void UIMypoColorListPresenter::SetColors(const auto& table) {
    for (const Data::PipoColorInfo& color : table) {
        // Keeps the address of the entry, not a copy, so the table must outlive the list and its
        // entries must stay in place.
        if (color.Unlockable) _colors.push_back(&color);
    }
    // Starts with no items, as the selected key is not known yet; LoadContents sets the real
    // count.
    _loopGridView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
}

void UIMypoColorListPresenter::LoadContents(PipoFashionKey selected) {
    _selectedColorFashionKey = selected;
    _loopGridView->SetItemCount(static_cast<int>(_colors.size()));
    _loopGridView->RefreshAllShownItems();
    const auto found = std::ranges::find(_colors, selected, &Data::PipoColorInfo::Key);
    // With the keys 3, 7 and 9 listed and 7 selected, the grid moves to item 1. A selected colour
    // that is not unlockable is not in the list, and then the grid stays where it is.
    if (found != _colors.end()) _loopGridView->MoveToItem(static_cast<int>(found - _colors.begin()));
}

ListViewItem* UIMypoColorListPresenter::GetCell(int index) {
    // With 5 colours, the indices 0 to 4 give a cell and 5 gives null.
    if (index >= std::ssize(_colors)) return nullptr;
    const Data::PipoColorInfo& color = *_colors[static_cast<std::size_t>(index)];
    ListViewItem& item = _loopGridView->NewListViewItem();
    auto& cell = *item.GetComponent<UIMypoColorCellPresenter>();
    cell.LoadContents(color.Key, color.Icon, [this](PipoFashionKey key) { HandleOnClickColor(key); });
    cell.SetSelect(color.Key == _selectedColorFashionKey);
    return &item;
}

void UIMypoColorListPresenter::HandleOnClickColor(PipoFashionKey key) {
    _selectedColorFashionKey = key;
    // Has to follow the assignment, because GetCell compares with the stored key to set the mark.
    _loopGridView->RefreshAllShownItems();
    Apply(key);
}

void UIMypoColorListPresenter::Describe(ComponentRecord<UIMypoColorListPresenter>& record) {
    using Self = UIMypoColorListPresenter;
    record.Fields<&Self::_loopGridView>();
    record.Injects<&Self::_mypoCustomizeServant>();
}

void UIMypoHairColorListPresenter::Construct(const PipoAppearanceServiceCollection& services) {
    SetColors(services.HairColorTable);
}
void UIMypoHairColorListPresenter::Apply(PipoFashionKey key) { _mypoCustomizeServant->SetHairColor(key); }
void UIMypoHairColorListPresenter::Describe(ComponentRecord<UIMypoHairColorListPresenter>& record) {
    // The grid and the servant are described in the base's record, and both subclasses need them.
    record.Extends<UIMypoColorListPresenter>();
    record.Construct(&UIMypoHairColorListPresenter::Construct);
}

void UIMypoSkinColorListPresenter::Construct(const PipoAppearanceServiceCollection& services) {
    SetColors(services.SkinColorTable);
}
void UIMypoSkinColorListPresenter::Apply(PipoFashionKey key) { _mypoCustomizeServant->SetSkinColor(key); }
void UIMypoSkinColorListPresenter::Describe(ComponentRecord<UIMypoSkinColorListPresenter>& record) {
    record.Extends<UIMypoColorListPresenter>();
    record.Construct(&UIMypoSkinColorListPresenter::Construct);
}

namespace {
// The base list is abstract, so only the cell and the two concrete lists are registered.
const RegisterComponent<UIMypoColorCellPresenter> registeredUIMypoColorCellPresenter;
const RegisterComponent<UIMypoHairColorListPresenter> registeredUIMypoHairColorListPresenter;
const RegisterComponent<UIMypoSkinColorListPresenter> registeredUIMypoSkinColorListPresenter;
}

}
