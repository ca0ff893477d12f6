#pragma once

#include "Engine/Core/Observable.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Chooses a count by small and large steps.
class UIElementPlusMinusInput : public Component {
public:
    int Current() const { return _current.Get(); }
    // The listener hears the present value at once.
    Subscription SubscribeCurrent(std::function<void(const int&)> listener) {
        return _current.Subscribe(std::move(listener));
    }
    // The first value counts as it is, even outside of the bounds.
    void LoadContents(int initial, int min, int max);
    void OnClickPlus(int amount) { Change(amount); }
    void OnClickMinus(int amount) { Change(-std::int64_t{amount}); }
    static void Describe(ComponentRecord<UIElementPlusMinusInput>& record);

private:
    friend class PlusMinusBuilder;
    void Change(std::int64_t by);
    void Apply();

    Handle<UIText> _text;
    Handle<Button> _plusButton;
    Handle<Button> _minusButton;
    Handle<Button> _plus10Button;
    Handle<Button> _minus10Button;
    int _min = 0;
    int _max = 0;
    ObservableValue<int> _current;
};

}
