/*
 * A clickable text that reports its index to the callback it was given.
 */
#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Game {

// One parameter of a rule.
class UIRuleDetailParameterItem : public Component {
public:
    void Init(std::function<void(int index)> onClick) { _onClick = std::move(onClick); }
    void LoadContent(const std::string& text, int index);
    // Calls without a check, so Init has to come before the first tap.
    void OnClick() { _onClick(_index); }
    static void Describe(ComponentRecord<UIRuleDetailParameterItem>& record);

private:
    Handle<UIText> _text;
    int _index = 0;
    std::function<void(int index)> _onClick;
};

}
