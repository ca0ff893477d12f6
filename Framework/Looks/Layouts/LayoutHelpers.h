#pragma once

#include <string>

#include "Engine/Interface/LayoutElement.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Framework/Looks/Fwd.h"

// Small components that size rectangles.
namespace Nimb::Framework {

// Never gets smaller than what a layout group would like to be.
class CopyLayoutPreferredToMin : public LayoutElement {
public:
    Handle<LayoutGroup> CopySource;
    bool CopyHeight = false;
    bool CopyWidth = false;
    float PaddingHeight = 0;
    float PaddingWidth = 0;

    float MinSize(Axis axis) const override;
    static void Describe(ComponentRecord<CopyLayoutPreferredToMin>& record);
};

// Layouts do not ask for the scale of what they place, so its changes have to be told.
class LayoutRebuildForTransformScale : public Component {
public:
    void OnStart() override { _lastScale = GetTransform().LocalScale(); }
    void OnUpdate() override;

private:
    Vector3 _lastScale;
};

// Covers the screen, wherever its object stands in the tree.
class StretchToScreenSizeBehaviour : public Component {
public:
    void OnStart() override;
};

// Makes the list of a dropdown as high as what it holds, up to a limit.
class UIDropDownListSizeFitter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIDropDownListSizeFitter>& record);

private:
    Handle<RectTransform> _viewport;
    Handle<RectTransform> _contents;
    Padding _viewportPadding;
    float _maxHeight = 0;
};

namespace CanvasFactory {

// In front of all cameras.
SceneObject& Create(const std::string& name, Transform* parent);

}

}
