/*
 * Builds the default looks of amounts and progress bars and registers them by component class.
 * Each builder gets a plan, makes the visible parts, adds the component to them and hands it the
 * part it writes to. Texts borrow the look of UIText, while bars share a place of a common size.
 * The registrations are constants of this namespace, so they are made when the program starts.
 */
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Framework/Widgets/Elements/ProgressBars.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"

// How small elements stand in default screens.
namespace Nimb::Framework {

// A class rather than free functions, because the progress bars name it as a friend and so let it
// set their private handles.
class ElementBuilder {
public:
    static Component& AddAmount(const PartPlan& plan) {
        UIText& text = MakeText(plan);
        auto& amount = text.Owner().AddComponent<UIElementAmount>();
        amount.Text = text;
        return amount;
    }
    static Component& AddEnoughText(const PartPlan& plan) {
        UIText& text = MakeText(plan);
        auto& amount = text.Owner().AddComponent<UIElementEnoughText>();
        amount._text = text;
        return amount;
    }
    static Component& AddBar(const PartPlan& plan) {
        SlicedFilledImage& bar = Controls::AddProgressBar("Bar", AddPlace(plan));
        // The component goes on the parent of the filled image, so that the image can be resized
        // within it.
        auto& made = bar.GetTransform().Parent()->Owner().AddComponent<UIElementProgressBar>();
        made._bar = bar;
        return made;
    }
    static Component& AddAnimatedBar(const PartPlan& plan) {
        RectTransform& place = AddPlace(plan);
        // The background sits on the place itself and the moving bar on a child, which is the part
        // that shrinks with the fill.
        place.Owner().AddComponent<Graphic>().Color = Theme::Current().Surface;
        RawImage& bar = Controls::AddRectangle("Bar", place).Owner().AddComponent<RawImage>();
        bar.Color = Theme::Current().Primary;
        auto& made = place.Owner().AddComponent<UIElementAnimatedProgressBar>();
        made._bar = bar;
        return made;
    }

private:
    static UIText& MakeText(const PartPlan& plan) {
        // Needs a registered look for UIText. The cast throws std::bad_cast if that look makes
        // another component.
        return dynamic_cast<UIText&>(PartLook::Find(ComponentClass::Of<UIText>())->Make(plan));
    }
    // Bars fill their parents.
    static RectTransform& AddPlace(const PartPlan& plan) {
        RectTransform& place = Controls::AddRectangle(plan.Name, plan.Parent);
        // Bars are a third as high as controls: a ControlHeight of 48 gives 16.
        Controls::SetPreferredSize(place, 320, Theme::Current().ControlHeight / 3);
        return place;
    }
};

namespace {
const RegisterPartLook<UIElementAmount> lookOfUIElementAmount({PartPlace::Value, &ElementBuilder::AddAmount});
const RegisterPartLook<UIElementEnoughText> lookOfUIElementEnoughText({PartPlace::Value,
                                                                       &ElementBuilder::AddEnoughText});
const RegisterPartLook<UIElementProgressBar> lookOfUIElementProgressBar({PartPlace::Control, &ElementBuilder::AddBar});
const RegisterPartLook<UIElementAnimatedProgressBar> lookOfUIElementAnimatedProgressBar(
    {PartPlace::Control, &ElementBuilder::AddAnimatedBar});
}

}
