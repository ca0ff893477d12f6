#pragma once

#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Interface/UIImage.h"

namespace Nimb::Engine {

// An image that takes room only once it has something to show.
class ScreenPicture : public UIImage, public ILayoutElement {
public:
    float Height = 0;
    // Keeps its place, so that the cells of a list are alike.
    bool KeepsRoom = false;
    // The ground on which it lies.
    Engine::Color Plate = Color::Clear;

    float PreferredSize(Axis axis) const override;
    void Populate(VertexList& vertices) override;
    void OnEnable() override { LayoutRebuilder::Watch(*this); }
    void OnDisable() override { LayoutRebuilder::Unwatch(*this); }
    static void Describe(ComponentRecord<ScreenPicture>& record);
};

}
