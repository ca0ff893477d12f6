/*
 * Lays out rule options as one long list, grouped under category headings, with a bar of category
 * buttons beside it. The prompt builds all rows and buttons first, then starts the list and waits
 * for a click or for the popup's end. A click on a rule is translated from its row to the option's
 * index. The bar and the list meet in the category key: a button moves the list, and each update
 * marks the button of the category that the list has reached.
 */
#include "Features/MapEditor/Rules/Prompts/UISelectRulePopupPresenter.h"

#include "Base/Collections/ListDictionary.h"
#include "Data/Tables/PlayMaps/PlayRuleTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/MapEditor/Rules/Prompts/UISelectPopupItem.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Lists/ListViews.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UISelectRuleCategoryItem> registeredUISelectRuleCategoryItem;
const RegisterComponent<UISelectRulePopupPresenter> registeredUISelectRulePopupPresenter;

// The heading above the rules of a category.
class UISelectRuleDivider : public Component {
public:
    Handle<UIText> Text;
    static void Describe(ComponentRecord<UISelectRuleDivider>& record) { record.Fields<&UISelectRuleDivider::Text>(); }
};
const RegisterComponent<UISelectRuleDivider> registeredUISelectRuleDivider;

}

void UISelectRuleCategoryItem::LoadContents(const PlayRuleCategoryKey& categoryKey, const std::string& text,
                                            std::function<void(const PlayRuleCategoryKey& key)> onClick) {
    CategoryKey = categoryKey;
    _text->Text = text;
    _onClick = std::move(onClick);
}

void UISelectRuleCategoryItem::Describe(ComponentRecord<UISelectRuleCategoryItem>& record) {
    using Self = UISelectRuleCategoryItem;
    record.Fields<&Self::_text, &Self::_fsmController>();
    record.Operations<&Self::OnClick>();
}

Task<int> UISelectRulePopupPresenter::PromptAsync(std::vector<SelectRuleOption> options) {
    _options = std::move(options);
    // Holds indices into _options, which keeps the caller's order so that the answer fits the
    // caller's list. Options of the categories A, B, A are grouped as 0 and 2 under A and 1 under
    // B. If A sorts first, the rows are heading A, 0, 2, heading B, 1.
    ListDictionary<PlayRuleCategoryKey, int> byCategory;
    for (int i = 0; i < Count(_options); ++i) byCategory.Add(_options[static_cast<std::size_t>(i)].Info->Category, i);
    std::vector<PlayRuleCategoryKey> categories(byCategory.Keys().begin(), byCategory.Keys().end());
    // Categories with equal Sortby keep the order that they have in the dictionary.
    std::ranges::stable_sort(categories, {}, [this](const auto& key) { return (*_categoryTable)[key].Sortby; });

    for (const PlayRuleCategoryKey& category : categories) AddCategory(category, byCategory[category]);
    AddEmptyRows();
    _listView2->Initialize(Count(_rows), [this](ListView&, int index) { return OnGetItemByIndex(index); });
    Framework::SetFullContentsSize(*_listView2);
    const int chosen = co_await _chosen.GetTask();
    co_await _popupExit->ExitAsync();
    co_return chosen;
}

// Adds as many whole rows as the viewport can hold. If it is 900 high and a row takes 100 with a
// padding of 20, 900 / 120 = 7.5 is cut to 7.
void UISelectRulePopupPresenter::AddEmptyRows() {
    const ListViewTemplate& row = _listView2->ItemTemplates.front();
    const float height = row.Original->GetRectTransform().Size().y + row.Padding;
    _rows.resize(_rows.size() + static_cast<std::size_t>(_listView2->Viewport().Size().y / height));
}

void UISelectRulePopupPresenter::AddCategory(const PlayRuleCategoryKey& category, std::vector<int> options) {
    std::ranges::stable_sort(options, {},
                             [this](int option) { return _options[static_cast<std::size_t>(option)].Info->Sortby; });
    // The heading goes in before its rules, because HandleOnSelectCategory looks for a row by
    // category alone and should land on the heading.
    _rows.push_back({RowType::CategoryDivider, category});
    for (const int option : options) _rows.push_back({RowType::Rule, category, option});

    auto& item = Templates::Instantiate(_categoryTemplate->Owner(), _categoryRoot.Get());
    item.SetActive(true);
    _categoryItems.emplace_back(item.GetComponent<UISelectRuleCategoryItem>());
    _categoryItems.back()->LoadContents(category, (*_textRepo)[(*_categoryTable)[category].Text],
                                        [this](const auto& key) { HandleOnSelectCategory(key); });
    _categoryItems.back()->SetSelected(false);
}

ListViewItem* UISelectRulePopupPresenter::OnGetItemByIndex(int index) {
    const Row* row = TryGet(_rows, index);
    if (!row) return nullptr;
    ListViewItem& item = _listView2->NewListViewItem(static_cast<int>(row->Type));
    // Empty rows get their template and no contents.
    if (row->Type == RowType::Rule) FillRule(item, *row, index);
    if (row->Type == RowType::CategoryDivider) {
        item.GetComponent<UISelectRuleDivider>()->Text->Text = (*_textRepo)[(*_categoryTable)[row->Category].Text];
    }
    return &item;
}

void UISelectRulePopupPresenter::FillRule(ListViewItem& item, const Row& row, int index) {
    auto& cell = *item.GetComponent<UISelectPopupItem>();
    if (!std::exchange(item.IsInitialized, true)) {
        cell.OnSelectItem.Add(*this, &UISelectRulePopupPresenter::HandleOnSelectItem);
    }
    const SelectRuleOption& option = _options.at(static_cast<std::size_t>(row.Option));
    // The cell gets the index of the row, not of the option, and HandleOnSelectItem translates it
    // back. In the example of PromptAsync, a click on row 4 gives option 1.
    cell.SetContent(option.Text, index);
    // Set for both kinds, as a reused cell may still have the other colour.
    cell.SetColor(option.HasSubSequence ? _subSequenceItemColor : _itemColor);
}

void UISelectRulePopupPresenter::HandleOnSelectItem(int index) {
    _chosen.TrySetResult(_rows.at(static_cast<std::size_t>(index)).Option);
}

// Does not mark the button itself. OnUpdate does so when the list has arrived at the category.
void UISelectRulePopupPresenter::HandleOnSelectCategory(const PlayRuleCategoryKey& categoryKey) {
    _listView2->SnapToItem(IndexOf(_rows, [&](const Row& row) { return row.Category == categoryKey; }));
}

void UISelectRulePopupPresenter::OnUpdate() {
    const Row* first = TryGet(_rows, _listView2->SnapNearestItemIndex());
    // The exchange stores the new category and yields the former one. If they are equal nothing is
    // done, so the bar is not pulled back at each update while the list stays in one category.
    if (!first || std::exchange(_lastCategoryKey, first->Category) == first->Category) return;
    for (int i = 0; i < Count(_categoryItems); ++i) {
        UISelectRuleCategoryItem& item = *_categoryItems[static_cast<std::size_t>(i)];
        const bool isInSight = item.CategoryKey == _lastCategoryKey;
        item.SetSelected(isInSight);
        // Spreads the buttons from 0 to 1: the third of five is at 2 / 4 = 0.5. The divisor is at
        // least 1, so that a single category gives 0 and not a division by zero.
        const float place = static_cast<float>(i) / static_cast<float>(std::max(1, LastIndex(_categoryItems)));
        if (isInSight) _categoryRoot->GetComponentInParent<ScrollRect>()->SetNormalizedPosition({place, 0});
    }
}

void UISelectRulePopupPresenter::Describe(ComponentRecord<UISelectRulePopupPresenter>& record) {
    using Self = UISelectRulePopupPresenter;
    record.Fields<&Self::_listView2, &Self::_categoryRoot, &Self::_categoryTemplate, &Self::_itemColor,
                  &Self::_subSequenceItemColor>();
    record.Injects<&Self::_textRepo, &Self::_categoryTable, &Self::_popupExit>();
}

}
