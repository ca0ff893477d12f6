/*
 * Shows options as rows of a list and waits until one is clicked or the popup is destroyed. The
 * list asks for its rows by index, a clicked row reports that index, and this completes the task
 * that the prompt awaits.
 */
#include "Features/MapEditor/Rules/Prompts/UISelectPopupPresenter.h"

#include "Base/Collections/Lists.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Rules/Prompts/UISelectPopupItem.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UISelectPopupPresenter> registeredUISelectPopupPresenter;
}

Task<int> UISelectPopupPresenter::PromptRowAsync(std::string title, std::vector<Row> rows,
                                                 std::optional<int> lastSelected) {
    _title->Text = title;
    // Stored before the list is initialized, because the list's callback reads the rows from here.
    _options = std::move(rows);
    if (Row* last = TryGet(_options, lastSelected.value_or(NotFound))) {
        last->Type = last->Type | SelectPopupOptionType::Selected;
    }
    _listView2->Initialize(Count(_options), [this](ListView&, int index) { return OnGetItemByIndex(index); });
    const int chosen = co_await _chosen.GetTask();
    // The exit is awaited first, so the caller goes on only when it is done.
    co_await _popupExit->ExitAsync();
    co_return chosen;
}

ListViewItem* UISelectPopupPresenter::OnGetItemByIndex(int index) {
    const Row* option = TryGet(_options, index);
    if (!option) return nullptr;
    ListViewItem& item = _listView2->NewListViewItem();
    auto& row = *item.GetComponent<UISelectPopupItem>();
    // An item may come back from the list after earlier use. The flag keeps the handler from being
    // added to it twice.
    if (!std::exchange(item.IsInitialized, true)) {
        row.OnSelectItem.Add(*this, &UISelectPopupPresenter::HandleOnSelectItem);
    }
    row.SetContent(option->Text, index, option->Type);
    return &item;
}

void UISelectPopupPresenter::Describe(ComponentRecord<UISelectPopupPresenter>& record) {
    using Self = UISelectPopupPresenter;
    record.Fields<&Self::_title, &Self::_listView2>();
    record.Injects<&Self::_popupExit>();
}

}
