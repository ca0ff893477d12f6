#pragma once

#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Interface/TextLayout.h"

namespace Nimb::Engine {

// Shows a text. See TextStyle.h and RichText.h for what it may look like.
class UIText : public Graphic, public ILayoutElement {
public:
    std::string Text;
    TextStyle Style;

    // The text in its lines, as it is shown, in the space of this object.
    const TextLayout& Layout();
    float PreferredHeight(float width) const;
    float PreferredSize(Axis axis) const override;

    void Populate(VertexList& vertices) override;
    std::optional<std::size_t> LookStamp() override;
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIText>& record);

protected:
    // What is laid out in place of the text, for classes that shorten it.
    virtual std::string ShownText() { return Text; }

private:
    // Letters are shaped anew only when the text or its font changes.
    class Shaping {
    public:
        const ShapedText& Get(const std::string& text, const TextStyle& style);
        int Version() const { return _version; }

    private:
        std::string _text;
        TextStyle _style;
        std::unique_ptr<ShapedText> _shaped;
        int _version = 0;
    };
    struct Place {
        const Shaping* Source;
        int Version;
        TextStyle Style;
        Rect Rectangle;
        bool operator==(const Place&) const = default;
    };
    struct Measured {
        int Version;
        TextStyle Style;
        float Width;
        Vector2 Size;
    };
    Vector2 Measure(float width) const;

    mutable Shaping _whole;
    Shaping _shortened;
    std::optional<Place> _place;
    TextLayout _layout;
    int _layoutVersion = 0;
    // The preferred sizes are asked for again and again while a layout is made.
    mutable std::array<std::optional<Measured>, 2> _measured;
    float _lastPixelsPerUnit = 0;
};

}
