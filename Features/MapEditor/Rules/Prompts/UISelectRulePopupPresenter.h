#pragma once

#include <optional>
#include <vector>

#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Rules/Prompts/UISelectRuleCategoryItem.h"

namespace Nimb::Data {
class PlayRuleCategoryTable;
struct IPlayRuleInfo;
}

namespace Nimb::Framework {
struct IPopupExit;
}

namespace Nimb::Game {

// What a rule can begin with, or do.
struct SelectRuleOption {
    const IPlayRuleInfo* Info = nullptr;
    std::string Text;
    bool HasSubSequence = false;
};

// The catalogue of conditions or actions, by their categories. A bar leads to each category and shows which one is in
// sight. Closed without a choice, it cancels the question.
class UISelectRulePopupPresenter : public Component {
public:
    // The index of the one that was chosen.
    Task<int> PromptAsync(std::vector<SelectRuleOption> options);

    void HandleOnSelectItem(int index);
    void HandleOnSelectCategory(const PlayRuleCategoryKey& categoryKey);

    void OnUpdate() override;
    void OnDestroy() override { _chosen.TrySetCancelled(); }
    static void Describe(ComponentRecord<UISelectRulePopupPresenter>& record);

private:
    // In the order of the list's templates. The list ends with empty rows, so that its last category can come to the
    // top as well.
    enum class RowType { Rule, CategoryDivider, Empty };
    struct Row {
        RowType Type = RowType::Empty;
        PlayRuleCategoryKey Category;
        // Of a rule.
        int Option = 0;
    };

    void AddCategory(const PlayRuleCategoryKey& category, std::vector<int> options);
    void AddEmptyRows();
    ListViewItem* OnGetItemByIndex(int index);
    void FillRule(ListViewItem& item, const Row& row, int index);

    Handle<ListView> _listView2;
    Handle<RectTransform> _categoryRoot;
    Handle<UISelectRuleCategoryItem> _categoryTemplate;
    // The second one is for what holds other actions.
    Color _itemColor = Color32(0xEE, 0xF2, 0xF4), _subSequenceItemColor = Color32(0xD9, 0xE9, 0xF7);
    const TextRepo* _textRepo = nullptr;
    const PlayRuleCategoryTable* _categoryTable = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;

    std::vector<SelectRuleOption> _options;
    std::vector<Row> _rows;
    std::vector<Handle<UISelectRuleCategoryItem>> _categoryItems;
    PlayRuleCategoryKey _lastCategoryKey;
    CompletionSource<int> _chosen;
};

}
