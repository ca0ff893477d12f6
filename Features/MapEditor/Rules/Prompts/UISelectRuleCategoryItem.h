/*
 * Holds the button of a category, which passes its key to a callback when it is clicked.
 */
#pragma once

#include <functional>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/MapEditor/Rules/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// Leads to one category of rules.
class UISelectRuleCategoryItem : public Component {
public:
    PlayRuleCategoryKey CategoryKey;

    void LoadContents(const PlayRuleCategoryKey& categoryKey, const std::string& text,
                      std::function<void(const PlayRuleCategoryKey& key)> onClick);
    // False and true become states 0 and 1 of the controller.
    void SetSelected(bool selected) { _fsmController->SetStateWithoutTransition(selected); }
    // LoadContents has to come first, since calling an empty std::function throws.
    void OnClick() { _onClick(CategoryKey); }
    static void Describe(ComponentRecord<UISelectRuleCategoryItem>& record);

private:
    Handle<UIText> _text;
    Handle<Framework::SimpleFSMController> _fsmController;
    std::function<void(const PlayRuleCategoryKey& key)> _onClick;
};

}
