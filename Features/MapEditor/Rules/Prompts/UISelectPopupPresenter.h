#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Engine/Core/EnumNames.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOption.h"

namespace Nimb::Framework {
struct IPopupExit;
}

namespace Nimb::Game {

// Asks for one of several things. It is opened anew for each question, and cancels it when it is closed without a
// choice.
class UISelectPopupPresenter : public Component {
public:
    // The last one that was chosen is marked, if there is one with that index.
    template <class T>
    Task<T> PromptAsync(std::string title, std::vector<SelectPopupOption<T>> options,
                        std::optional<int> lastSelected = {}) {
        std::vector<Row> rows;
        for (const auto& option : options) rows.push_back({option.Text, static_cast<int>(rows.size()), option.Type});
        const int chosen = co_await PromptRowAsync(std::move(title), std::move(rows), lastSelected);
        co_return options.at(static_cast<std::size_t>(chosen)).Value;
    }
    // Among all values of an enumeration.
    template <class T>
        requires std::is_enum_v<T>
    Task<T> PromptAsync(std::string title, const std::function<std::string(T value)>& nameSelector,
                        std::optional<T> lastSelected = {}) {
        std::vector<SelectPopupOption<T>> options;
        for (const EnumEntry& entry : EnumEntries<T>()) {
            const T value = static_cast<T>(entry.Value);
            options.push_back({nameSelector(value), value});
        }
        const auto last = std::ranges::find(options, lastSelected, &SelectPopupOption<T>::Value);
        return PromptAsync<T>(std::move(title), options, static_cast<int>(last - options.begin()));
    }

    void OnDestroy() override { _chosen.TrySetCancelled(); }
    static void Describe(ComponentRecord<UISelectPopupPresenter>& record);

private:
    using Row = SelectPopupOption<int>;
    Task<int> PromptRowAsync(std::string title, std::vector<Row> rows, std::optional<int> lastSelected);
    ListViewItem* OnGetItemByIndex(int index);
    void HandleOnSelectItem(int index) { _chosen.TrySetResult(index); }

    Handle<ListView> _listView2;
    Handle<UIText> _title;
    Framework::IPopupExit* _popupExit = nullptr;

    std::vector<Row> _options;
    CompletionSource<int> _chosen;
};

}
