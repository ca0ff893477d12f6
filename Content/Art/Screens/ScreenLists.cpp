/*
 * Builds the parts that scroll, and the plate of a row. List, Grid and Scroll all end in the
 * ScrollView that takes a content: Scroll hands over its own, while List and Grid go through the
 * one that makes an empty "Content" for their cells. ScrollRect finds "View" and "Content" by
 * path, so a content that is handed in must bear that name.
 */
#include "Content/Art/Screens/ScreenKit.h"

#include <fmt/format.h>

namespace Nimb::Content::ScreenKit {

ScreenPart Row(std::string_view name, Vector2 size) {
    return ScreenPart(std::string(name)).At({0, 1}, {}, size).With("UIImage", Plate(inner, 28));
}

ScreenPart List(std::string_view name, std::string_view original, float spacing) {
    return ScrollView(name, "ListView",
                      fmt::format(R"({{"ItemTemplates":[{{"Original":"{}","Padding":{}}}]}})", original, spacing));
}

ScreenPart Grid(std::string_view name, std::string_view original, int columns, Vector2 spacing) {
    return ScrollView(name, "GridView",
                      fmt::format(R"({{"ItemTemplates":[{{"Original":"{}"}}],"FixedCount":{},"ItemPadding":[{},{}],
"Padding":{{"Left":8,"Right":8,"Top":12,"Bottom":24}}}})",
                                  original, columns, spacing.x, spacing.y));
}

ScreenPart Scroll(std::string_view name, ScreenPart content) { return ScrollView(name, "", "", std::move(content)); }

ScreenPart ScrollView(std::string_view name, std::string_view component, std::string_view fields, ScreenPart content,
                      ScrollWay way) {
    ScreenPart view("View"), scroll{std::string(name)};
    view.Fill().With("RectangleMask", "{}").Add(std::move(content));
    // The field names the way that is switched off: Down writes "Horizontal":false.
    scroll.With("TouchArea", "{}")
        .With("ScrollRect", fmt::format(R"({{"Content":"@/View/Content","Viewport":"@/View","{}":false}})",
                                        way == ScrollWay::Down ? "Horizontal" : "Vertical"));
    // Scroll passes no component, for which With would write an empty name without a value, and
    // that is no JSON.
    if (!component.empty()) scroll.With(component, fields);
    // Add gives back a reference, so without the move the whole tree would be copied.
    return std::move(scroll.Add(std::move(view)));
}

ScreenPart ScrollView(std::string_view name, std::string_view component, std::string_view fields, ScrollWay way) {
    return ScrollView(name, component, fields, ScreenPart("Content").At({0, 1}, {}, {100, 100}), way);
}

}
