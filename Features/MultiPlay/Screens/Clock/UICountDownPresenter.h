#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// The last seconds of a countdown, large over the game. Goes by itself when no further number comes.
class UICountDownPresenter : public Component {
public:
    void SetNumber(int number);
    static void Describe(ComponentRecord<UICountDownPresenter>& record);

private:
    Routine CloseLater();

    Handle<UIText> _number;
    Handle<Animator> _animator;
    std::string _setTrigger = "Set", _closeTrigger = "Close";
};

}
