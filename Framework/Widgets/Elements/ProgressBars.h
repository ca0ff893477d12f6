#pragma once

#include "Engine/Interface/UIImage.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

enum class FillMethod { Horizontal, Vertical };

// A bar whose texture moves along it, and is cut off rather than squeezed.
class UIElementAnimatedProgressBar : public Component, public IProgressBarWidget {
public:
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float fillAmount);
    void SetProgress(float progress) override { SetFillAmount(progress); }

    void OnStart() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIElementAnimatedProgressBar>& record);

private:
    friend class ElementBuilder;
    void Sync();

    FillMethod _fillMethod = FillMethod::Horizontal;
    bool _reverse = false;
    Handle<RawImage> _bar;
    // Of the texture, in each frame.
    float _speed = 0;
    // How often the texture fits into the full bar.
    float _uvRectWidth = 10;
    float _uvRectHeight = 10;
    float _fillAmount = 0;
    // Stands at the end of the bar.
    Handle<RectTransform> _handle;
};

class UIElementProgressBar : public Component, public IProgressBarWidget {
public:
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float fillAmount);
    void SetProgress(float progress) override { SetFillAmount(progress); }

    void OnStart() override;
    static void Describe(ComponentRecord<UIElementProgressBar>& record);

private:
    friend class ElementBuilder;
    Handle<SlicedFilledImage> _bar;
    float _fillAmount = 0;
    // Stands at the end of the bar.
    Handle<RectTransform> _handle;
};

// Shows one object after another as the rate rises.
class UIElementStepProgress : public Component, public IProgressBarWidget {
public:
    // Shown from the end of the step before it.
    struct Step {
        float MaxRate = 0;
        Handle<Engine::SceneObject> SceneObject;

        static void Describe(Record<Step>& record);
    };

    float FillAmount() const { return m_FillAmount; }
    void SetFillAmount(float fillAmount);
    void SetProgress(float progress) override { SetFillAmount(progress); }
    static void Describe(ComponentRecord<UIElementStepProgress>& record);

private:
    std::vector<Step> _steps;
    float m_FillAmount = 1;
};

}
