/*
 * Puts pipeline values onto graphics, images, raw images and sliders. A def names the widgets and
 * settings, and its action's Show writes the value that arrives or asks the widget to load it. The
 * tweened actions show the first value after connecting at once, and run later ones from where the
 * last step left off. OnDisconnect calls off loads and brings runs to their end.
 */
#include "Base/Interface/Graphics.h"
#include "Engine/Interface/Slider.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/Images/UIElementRawImageAsync.h"
#include "Framework/Pipeline/Actions/Action.h"
#include "Framework/Pipeline/Actions/TweenedNumber.h"

// What images and bars show.
namespace Nimb::Framework {

namespace {

struct SetColorMultiActionDef : ActionDef {
    std::vector<Handle<Graphic>> Graphics;
    static void Describe(auto& record) { record.Field("Graphics", &SetColorMultiActionDef::Graphics); }
};
struct SetColorMultiAction : Action<SetColorMultiActionDef, Color> {
    void Show(const Color& color) const {
        for (const auto& graphic : Def.Graphics) graphic->Color = color;
    }
};
const RegisterAction<SetColorMultiAction> registeredSetColorMultiAction;

struct SetSpriteActionDef : WidgetDef<UIImage, "Image"> {
    bool SetInvisibleOnNullSprite = false;
    static void Describe(auto& record) {
        WidgetDef::Describe(record);
        record.Field("SetInvisibleOnNullSprite", &SetSpriteActionDef::SetInvisibleOnNullSprite);
    }
};
struct SetSpriteAction : Action<SetSpriteActionDef, Handle<Sprite>> {
    void Show(const Handle<Sprite>& sprite) const {
        // With the flag, a null sprite turns the image off and the next real one turns it on
        // again. Without it the enabled state is left alone.
        if (Def.SetInvisibleOnNullSprite) Def.Target->SetEnabled(static_cast<bool>(sprite));
        Def.Target->Sprite = sprite;
    }
};
const RegisterAction<SetSpriteAction> registeredSetSpriteAction;

struct SetSpriteAsyncActionDef : WidgetDef<UIElementImageAsync, "ImageAsync"> {};
struct SetSpriteAsyncAction : Action<SetSpriteAsyncActionDef, Task<Sprite*>> {
    void Show(const Task<Sprite*>& sprite) const { Def.Target->SetSpriteAsync(sprite, Placeholder::Shown); }
    // A sprite that arrives late must not land on a view that has moved on. The widget may be gone
    // by now, hence the check.
    void OnDisconnect() const {
        if (Def.Target) Def.Target->CancelSetSpriteRequest();
    }
};
const RegisterAction<SetSpriteAsyncAction> registeredSetSpriteAsyncAction;

using ManagedTextureTask = Task<std::unique_ptr<ManagedTexture>>;
struct SetRawImageAsyncActionDef : WidgetDef<UIElementRawImageAsync, "ImageAsync"> {};
struct SetRawImageAsyncAction : Action<SetRawImageAsyncActionDef, Task<Texture*>, ManagedTextureTask> {
    // Serves both kinds of task, so SetTextureAsync has to accept either.
    void Show(const auto& texture) const { Def.Target->SetTextureAsync(texture); }
    void OnDisconnect() const {
        if (Def.Target) Def.Target->CancelSetTextureRequest();
    }
};
const RegisterAction<SetRawImageAsyncAction> registeredSetRawImageAsyncAction;

struct SetImageFillAmountWithTweenActionDef : TweenedWidgetDef<UIImage, "image"> {};
struct SetImageFillAmountWithTweenAction : Action<SetImageFillAmountWithTweenActionDef, float> {
    void Show(float amount) {
        if (_amount.TryBegin(amount)) return static_cast<void>(Def.Target->FillAmount = amount);
        // From 0.8 to 1.3 the image fills up to 1, then goes on from 0 to 0.3. The lambda returns
        // the fill it has set, so the next run starts at 0.3, not 1.3. A step of exactly 1 stays
        // full.
        _amount.MoveTo(amount, Def.Duration, *Def.Target,
                       [image = Def.Target](float step) { return image->FillAmount = step > 1 ? step - 1 : step; });
    }
    void OnDisconnect() { _amount.Finish(); }

private:
    TweenedNumber<float> _amount;
};
const RegisterAction<SetImageFillAmountWithTweenAction> registeredSetImageFillAmountWithTweenAction;

struct SetProgressValueActionDef : WidgetDef<Slider, "ProgressSlider"> {};
struct SetProgressValueAction : Action<SetProgressValueActionDef, int, float> {
    // Whole numbers are percents and floats are shares: an int 50 gives 0.5, as does a float 0.5.
    void Show(int percent) const { Show(static_cast<float>(percent) * 0.01f); }
    void Show(float progress) const { Def.Target->SetValue(progress); }
};
const RegisterAction<SetProgressValueAction> registeredSetProgressValueAction;

struct SetProgressValueWithTweenActionDef : TweenedWidgetDef<Slider, "ProgressSlider"> {};
// Starts from the left again at each whole.
struct SetProgressValueWithTweenAction : Action<SetProgressValueWithTweenActionDef, float> {
    // Here a float is a percent, unlike in SetProgressValueAction: 50 gives 0.5.
    void Show(float percent) {
        const float progress = percent * 0.01f;
        if (_progress.TryBegin(progress)) return Def.Target->SetValue(progress);
        _progress.MoveTo(progress, Def.Duration, *Def.Target, [slider = Def.Target](float step) {
            // The slider gets the wrapped step, but the full one is returned. After a run to 1.3
            // the slider is at 0.3, and a next run to 1.5 starts from 1.3, which moves it on to
            // 0.5.
            slider->SetValue(std::fmod(step, 1.0f));
            return step;
        });
    }
    void OnDisconnect() { _progress.Finish(); }

private:
    TweenedNumber<float> _progress;
};
const RegisterAction<SetProgressValueWithTweenAction> registeredSetProgressValueWithTweenAction;

}

}
