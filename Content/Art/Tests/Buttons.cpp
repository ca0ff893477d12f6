/*
 * Checks for each screen file that its buttons can be touched. Collect flattens the tree of a
 * screen into a list of parts, whose paths keep the nesting, and the test then looks for a part
 * that takes touches at or below each button. The whole list is needed first, since a button may
 * rely on its children.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Records/JsonReader.h"

namespace Nimb::Content {

using namespace Engine;

namespace {

struct Part {
    std::string Path;
    bool IsButton = false, TakesTouches = false;
};

void Collect(JsonReader& json, const std::string& path, std::vector<Part>& parts) {
    const std::set<std::string_view> touched{"RawImage", "TouchArea", "UIImage", "UIText"};
    Part part{path};
    json.ReadObject([&](std::string_view key, JsonReader& value) {
        if (key == "components") {
            value.ReadObject([&](std::string_view component, JsonReader& fields) {
                // Looks for the setting as plain text, without a blank after the colon. A
                // component that does not mention it counts as taking touches.
                const bool isPassedBy = fields.ReadRaw().find(R"("RaycastTarget":false)") != std::string::npos;
                part.IsButton |= component == "Button";
                part.TakesTouches |= touched.contains(component) && !isPassedBy;
            });
        } else if (key == "children") {
            value.ReadObject([&](std::string_view name, JsonReader& child) {
                // The slash at the end keeps neighbours apart: "a/ok/" is no beginning of
                // "a/okay/".
                Collect(child, path + std::string(name) + "/", parts);
            });
        } else {
            value.Skip();
        }
    });
    parts.push_back(part);
}

}

// Pictures let touches through wherever they are only seen, and a button is touched by its pictures.
TEST(ButtonsOfScreens, CanBeTouched) {
    for (const auto& file : std::filesystem::directory_iterator(FindResource("Screens"))) {
        std::ifstream stream(file.path(), std::ios::binary);
        std::vector<Part> parts;
        JsonReader::Read(std::string{std::istreambuf_iterator<char>(stream), {}},
                         [&](JsonReader& json) { Collect(json, "", parts); });
        for (const Part& button : parts) {
            const auto isTouched = [&](const Part& part) {
                // A path begins with itself, so a button with a picture of its own passes too.
                return part.TakesTouches && part.Path.starts_with(button.Path);
            };
            EXPECT_TRUE(!button.IsButton || std::ranges::any_of(parts, isTouched)) << file.path() << button.Path;
        }
    }
}

}
