#include "Features/MapEditor/Rules/Prompts/UISelectRulePopupPresenter.h"

#include "Base/Collections/ListDictionary.h"
#include "Data/Tables/PlayMaps/PlayRuleTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/MapEditor/Rules/Prompts/UISelectPopupItem.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Lists/ListViews.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UISelectRuleCategoryItem> registeredUISelectRuleCategoryItem;
const RegisterScreen<UISelectRulePopupPresenter> registeredUISelectRulePopupPresenter("UISelectRulePopup");

// The heading above the rules of a category.
class UISelectRuleDivider : public Component {
public:
    Handle<UIText> Text;
    static void Describe(ComponentRecord<UISelectRuleDivider>& record) { record.Field<&UISelectRuleDivider::Text>(); }
};
const RegisterComponent<UISelectRuleDivider> registeredUISelectRuleDivider;

Vector3 MiddleOf(const RectTransform& rectangle) {
    const Vector2 middle = rectangle.GetRect().Center();
    return rectangle.TransformPoint({middle.x, middle.y, 0});
}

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
    ListDictionary<PlayRuleCategoryKey, int> byCategory;
    for (int i = 0; i < Count(_options); ++i) byCategory.Add(_options[static_cast<std::size_t>(i)].Info->Category, i);
    std::vector<PlayRuleCategoryKey> categories(byCategory.Keys().begin(), byCategory.Keys().end());
    std::ranges::stable_sort(categories, {}, [this](const auto& key) { return (*_categoryTable)[key].Sortby; });

    AddEmptyRows();
    for (const PlayRuleCategoryKey& category : categories) AddCategory(category, byCategory[category]);
    AddEmptyRows();
    _listView2->Initialize(Count(_rows), [this](ListView&, int index) { return OnGetItemByIndex(index); });
    Framework::SetFullContentsSize(*_listView2);
    const int chosen = co_await _chosen.GetTask();
    co_await _popupExit->ExitAsync();
    co_return chosen;
}

void UISelectRulePopupPresenter::AddEmptyRows() { _rows.resize(_rows.size() + 2); }

void UISelectRulePopupPresenter::AddCategory(const PlayRuleCategoryKey& category, std::vector<int> options) {
    std::ranges::stable_sort(options, {},
                             [this](int option) { return _options[static_cast<std::size_t>(option)].Info->Sortby; });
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
    cell.SetContent(option.Text, index);
    cell.SetColor(option.HasSubSequence ? _subSequenceItemColor : _itemColor);
}

void UISelectRulePopupPresenter::HandleOnSelectItem(int index) {
    _chosen.TrySetResult(_rows.at(static_cast<std::size_t>(index)).Option);
}

void UISelectRulePopupPresenter::HandleOnSelectCategory(const PlayRuleCategoryKey& categoryKey) {
    constexpr float duration = 0.6f;
    const int divider = IndexOf(_rows, [&](const Row& row) { return row.Category == categoryKey; });
    const Vector2 place = Framework::CalculateFocusPosition(*_listView2, divider);
    _listView2->Scroll().Velocity = {};
    _movement.Kill();
    _movement = TweenLocalPosition(_listView2->Content(), {place.x, place.y, 0}, duration, Snapping::WholeUnits);
}

PlayRuleCategoryKey UISelectRulePopupPresenter::FindCategoryInSight() const {
    const Vector3 middle = MiddleOf(_listView2->Viewport());
    const ListViewItem* nearest = nullptr;
    for (int i = 0; i < _listView2->ShownItemCount(); ++i) {
        const ListViewItem& item = _listView2->ShownItem(i);
        const auto distance = [&](const ListViewItem& other) { return Distance(MiddleOf(other.Rectangle()), middle); };
        if (!nearest || distance(item) < distance(*nearest)) nearest = &item;
    }
    return nearest ? _rows.at(static_cast<std::size_t>(nearest->ItemIndex)).Category : _lastCategoryKey;
}

void UISelectRulePopupPresenter::OnUpdate() {
    const PlayRuleCategoryKey category = FindCategoryInSight();
    if (std::exchange(_lastCategoryKey, category) == category) return;
    for (const auto& item : _categoryItems) item->SetSelected(item->CategoryKey == category);
}

void UISelectRulePopupPresenter::Describe(ComponentRecord<UISelectRulePopupPresenter>& record) {
    using Self = UISelectRulePopupPresenter;
    record.Field<&Self::_listView2>().With(MadeOf<UISelectPopupItem, UISelectRuleDivider, ListViewItem>());
    record.Fields<&Self::_categoryRoot, &Self::_categoryTemplate, &Self::_itemColor, &Self::_subSequenceItemColor>();
    record.Injects<&Self::_textRepo, &Self::_categoryTable, &Self::_popupExit>();
}

}
