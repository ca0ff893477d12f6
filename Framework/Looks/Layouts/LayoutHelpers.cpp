/*
 * Holds independent helpers that adapt the size of a rectangle to something else, and a function
 * that creates a canvas object. The minimum size is computed whenever a layout asks for it, and
 * the scale is compared at each update. The screen and dropdown sizes are set once, at start, from
 * the sizes found then.
 */
#include "Framework/Looks/Layouts/LayoutHelpers.h"

#include <algorithm>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Objects/Layers.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<CopyLayoutPreferredToMin> registeredCopyLayoutPreferredToMin;
const RegisterComponent<LayoutRebuildForTransformScale> registeredLayoutRebuildForTransformScale;
const RegisterComponent<StretchToScreenSizeBehaviour> registeredStretchToScreenSizeBehaviour;
const RegisterComponent<UIDropDownListSizeFitter> registeredUIDropDownListSizeFitter;

}

// Each axis is switched on separately. With a preferred width of 200 and a padding of 10 the
// minimum width is 210. Without a source, or while the component is inactive, the element's own
// minimum counts.
float CopyLayoutPreferredToMin::MinSize(Axis axis) const {
    const bool isWidth = axis == Axis::Horizontal;
    const bool isCopied = (isWidth ? CopyWidth : CopyHeight) && CopySource && IsActiveAndEnabled();
    if (!isCopied) return LayoutElement::MinSize(axis);
    return CopySource->PreferredSize(axis) + (isWidth ? PaddingWidth : PaddingHeight);
}

void CopyLayoutPreferredToMin::Describe(ComponentRecord<CopyLayoutPreferredToMin>& record) {
    using Self = CopyLayoutPreferredToMin;
    record.Extends<LayoutElement>();
    record.Fields<&Self::CopySource, &Self::CopyHeight, &Self::CopyWidth, &Self::PaddingHeight, &Self::PaddingWidth>();
}

void LayoutRebuildForTransformScale::OnUpdate() {
    const Vector3 scale = GetTransform().LocalScale();
    // Stores the new scale while comparing the old one, so one change asks for one rebuild.
    if (std::exchange(_lastScale, scale) != scale) LayoutRebuilder::MarkForRebuild(Owner().GetRectTransform());
}

void StretchToScreenSizeBehaviour::OnStart() {
    const RectTransform& screen = GetComponentInParent<Canvas>()->RootCanvas().Rectangle();
    RectTransform& rectangle = Owner().GetRectTransform();
    // Both anchors lie in one point, so the size delta set below is the whole size, whatever the
    // size of the parent.
    constexpr Vector2 middle{0.5f, 0.5f};
    rectangle.SetAnchorMin(middle);
    rectangle.SetAnchorMax(middle);
    const Vector3 position = screen.Position();
    // Only x and y come from the root canvas; the object keeps its own depth.
    rectangle.SetPosition({position.x, position.y, rectangle.Position().z});
    rectangle.SetSizeDelta(screen.Size());
}

void UIDropDownListSizeFitter::OnStart() {
    const Padding& padding = _viewportPadding;
    RectTransform& list = Owner().GetRectTransform();
    // The limit includes the padding. Contents 300 high with 20 of padding and a limit of 250 give
    // a list of 250, and contents 100 high give 120.
    const float height = _contents->SizeDelta().y + static_cast<float>(padding.Sum(Axis::Vertical));
    list.SetSize({list.Size().x, std::min(height, _maxHeight)});
    _viewport->Expand();
    _viewport->SetOffsetMin({static_cast<float>(padding.Left), static_cast<float>(padding.Bottom)});
    // Negative, because the upper right corner has to move left and down to leave room for the
    // padding.
    _viewport->SetOffsetMax({static_cast<float>(-padding.Right), static_cast<float>(-padding.Top)});
}

void UIDropDownListSizeFitter::Describe(ComponentRecord<UIDropDownListSizeFitter>& record) {
    using Self = UIDropDownListSizeFitter;
    record.Fields<&Self::_viewport, &Self::_contents, &Self::_viewportPadding, &Self::_maxHeight>();
}

SceneObject& CanvasFactory::Create(const std::string& name, Transform* parent) {
    SceneObject& object =
        SceneObject::Create(name, parent,
                            {&ComponentClass::Of<RectTransform>(), &ComponentClass::Of<Canvas>(),
                             &ComponentClass::Of<CanvasScaler>(), &ComponentClass::Of<GraphicRaycaster>()});
    object.Layer = InterfaceLayer;
    // The scaler is among the components created above, so it can be used without a check.
    object.GetComponent<CanvasScaler>()->ReferenceResolution = {1920, 1080};
    return object;
}

}
