#pragma once

#include <string>

#include "Engine/Interface/InputField.h"
#include "Features/Collections/Inventory/UIBlockCollectionList.h"

namespace Nimb::Game {

// Finds blocks by a part of their code names.
class UIBlockCollectionSearchPanelPresenter : public UIBlockCollectionList {
public:
    // What the player has typed.
    void RefreshScrollViewItems();
    void HandleOnClickClearText();

    // Code names have no other characters than letters, digits and spaces.
    static std::string CleanQuery(const std::string& query);
    static bool SearchCodeName(const Data::BlockDetailInfo& block, const std::string& query);

    void OnStart() override;
    void OnEnable() override { RefreshScrollViewItems(); }
    void OnDisable() override;
    static void Describe(ComponentRecord<UIBlockCollectionSearchPanelPresenter>& record);

private:
    Handle<InputField> _inputField;
    bool _isInitialized = false;
};

}
