#pragma once

#include "Engine/Interface/LayoutStamp.h"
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

    float MinSize(Axis axis) const override { return KeepsRoom ? PreferredSize(axis) : -1; }
    float PreferredSize(Axis axis) const override;
    void Populate(VertexList& vertices) override;
    std::optional<std::size_t> LookStamp() override { return Stamp(*UIImage::LookStamp(), KeepsRoom, Plate); }
    void OnEnable() override { LayoutRebuilder::Watch(*this); }
    void OnDisable() override { LayoutRebuilder::Unwatch(*this); }
    static void Describe(ComponentRecord<ScreenPicture>& record);
};

// Shows its ground until there is a texture.
class ScreenView : public RawImage {
public:
    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<ScreenView>& record) { record.Extends<RawImage>(); }
};

}
