/*
 * Reads templates from JSON and checks the trees that come out, with two small components that are
 * registered here. The fixture supplies a text and an asset lookup, and each test builds its own
 * tree from them or from a text of its own. Covered are references after copying, partial changes,
 * references to other templates and the messages for mistakes.
 */
#include <gmock/gmock.h>

#include "Engine/Assets/TemplateReader.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/EventList.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Engine {

namespace {

struct Caption : Component {
    std::string Text;
    float Size = 20;
    Handle<Sprite> Icon;
    static void Describe(ComponentRecord<Caption>& record) {
        using Self = Caption;
        // Brings the RectTransform along, so "Header/Title" needs no "rect" of its own in the
        // text.
        record.Requires<RectTransform>();
        record.Fields<&Self::Text, &Self::Size, &Self::Icon>();
    }
};

// Holds one reference of each sort a text can give: to a component, to an object, to a list of
// components, and to an operation by way of an event.
struct ShopScreen : Component {
    Handle<Caption> Title;
    Handle<SceneObject> Cell;
    std::vector<Handle<RectTransform>> Pages;
    EventList OnClose;
    int Closed = 0;
    void HandleOnClose() { ++Closed; }
    static void Describe(ComponentRecord<ShopScreen>& record) {
        using Self = ShopScreen;
        // The names in the text are given here by hand and differ from those of the members:
        // "_title" fills Title.
        record.Field("_title", &Self::Title);
        record.Field("_cell", &Self::Cell);
        record.Field("_pages", &Self::Pages);
        record.Field("_onClose", &Self::OnClose);
        // Makes the method known by name, so that a call in "_onClose" can refer to it as
        // "HandleOnClose".
        record.Operations<&Self::HandleOnClose>();
    }
};

const RegisterComponent<Caption> registeredCaption;
const RegisterComponent<ShopScreen> registeredShopScreen;

}

class TemplateReaderTest : public testing::Test {
protected:
    static SceneObject& Part(const SceneObject& root, std::string_view path) {
        // The path must name an object that is there.
        return root.GetTransform().Find(path)->Owner();
    }

    Texture2D texture{2, 2};
    Sprite coin{texture};
    // Knows the key "coin" alone. For other names it answers null, and the reader has to find them
    // as paths in the tree.
    const FindAsset find = [this](std::string_view key, const WantedObject&) {
        return key == "coin" ? &coin : nullptr;
    };
    // "Header/Title" gets two captions by a list, the second one disabled. ".:ShopScreen" picks
    // the component on the root by its class.
    const std::string shop = R"({
        "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "size": [-40, -20]},
        "components": {
            "ShopScreen": {
                "_title": "Header/Title",
                "_cell": "Cell",
                "_pages": ["Header", "."],
                "_onClose": {"calls": [{"target": ".:ShopScreen", "operation": "HandleOnClose"}]}
            }
        },
        "children": {
            "Header": {
                "children": {
                    "Title": {"components": {"Caption": [{"Text": "Shop", "Icon": "coin"}, {"enabled": false}]}}
                }
            },
            "Cell": {"active": false, "layer": 5, "scale": [2, 2, 2]}
        }
    })";
};

TEST_F(TemplateReaderTest, CopiesOfATemplateWork) {
    SceneObject& original = ReadTemplate("Shop", shop, find);
    EXPECT_EQ(Vector2(-40, -20), original.GetRectTransform().SizeDelta());
    SceneObject& copy = Templates::Instantiate(original);

    ShopScreen& screen = *copy.GetComponent<ShopScreen>();
    EXPECT_EQ("Shop", screen.Title->Text);
    EXPECT_EQ(&coin, screen.Title->Icon.Get());
    // References inside the tree must lead to the parts of the copy, not of the original, while
    // the sprite, being an asset, is shared.
    EXPECT_EQ(&Part(copy, "Header/Title"), &screen.Title->Owner());
    EXPECT_FALSE(screen.Title->Owner().GetComponents<Caption>()[1]->IsEnabled());
    EXPECT_EQ(&Part(copy, "Cell"), screen.Cell.Get());
    EXPECT_FALSE(screen.Cell->IsActiveSelf());
    EXPECT_EQ(5, screen.Cell->Layer);
    EXPECT_EQ(Vector3(2, 2, 2), screen.Cell->GetTransform().LocalScale());
    EXPECT_THAT(screen.Pages, testing::ElementsAre(&Part(copy, "Header").GetRectTransform(), &copy.GetRectTransform()));
    // The count is read from the copy, so it becomes 1 only if the target of the event was moved
    // to the copy as well.
    screen.OnClose.Invoke();
    EXPECT_EQ(1, screen.Closed);
}

TEST_F(TemplateReaderTest, AChangeKeepsWhatItDoesNotName) {
    SceneObject& root = ReadTemplate("Shop", shop, find);
    // "Header/Title" is there and gets only a new size. "Header/Badge" is not, so it is added
    // below Header, and the root keeps its two children.
    ChangeTemplate(root, R"({"children": {
        "Header/Title": {"components": {"Caption": {"Size": 30}}},
        "Header/Badge": {"components": {"Caption": {"Text": "New"}}}
    }})",
                   find);

    const Caption& title = *Part(root, "Header/Title").GetComponent<Caption>();
    EXPECT_EQ("Shop", title.Text);
    EXPECT_EQ(30, title.Size);
    // A single object in place of a list changes the first caption and adds none.
    EXPECT_EQ(2u, title.Owner().GetComponents<Caption>().size());
    EXPECT_EQ("New", Part(root, "Header/Badge").GetComponent<Caption>()->Text);
    EXPECT_EQ(2, root.GetTransform().ChildCount());
}

TEST_F(TemplateReaderTest, ATemplateMayNameAnother) {
    // The cell stands outside the tree that is read. The reference leads to that very object, not
    // to a copy of it.
    SceneObject& cell = SceneObject::Create("ShopCell");
    const FindAsset findCell = [&](std::string_view key, const WantedObject&) {
        return key == "ShopCell" ? &cell : nullptr;
    };
    const SceneObject& root =
        ReadTemplate("Shop", R"({"components": {"ShopScreen": {"_cell": "ShopCell"}}})", findCell);
    EXPECT_EQ(&cell, &*root.GetComponent<ShopScreen>()->Cell);
}

TEST_F(TemplateReaderTest, MistakesAreNamedWithTheirPlace) {
    // The place is told in two ways. Members of objects and rectangles have their path in the
    // JSON, as in "children.Header.rotate"; fields have the object's path and the component, as in
    // "A Caption: Txt", with "." for the root.
    const struct {
        const char* text;
        const char* message;
    } cases[] = {
        {R"({"children": {"Header": {"rotate": [0, 0, 0]}}})", "children.Header.rotate: objects have no such member"},
        {R"({"rect": {"width": 3}})", "rect.width: rectangles have no such member"},
        {R"({"components": {"ShopScren": {}}})", "components.ShopScren: there is no such class of components"},
        {R"({"children": {"A": {"components": {"Caption": {"Txt": "?"}}}}})", "A Caption: Txt: there is no such field"},
        {R"({"components": {"Caption": {"Size": "big"}}})", ". Caption: Size: not a number"},
        {R"({"components": {"ShopScreen": {"_cell": "Cel"}}})", ". ShopScreen: _cell: there is no object Cel"},
        {R"({"components": {"ShopScreen": {"_title": "."}}})", ". ShopScreen: _title: Shop has no Caption"},
        {R"({"children": {"A/B": {}}})", "A/B: there is no object to put it under"},
        {R"({"components": )", ""},
    };
    for (const auto& [text, message] : cases) {
        try {
            ReadTemplate("Shop", text, find);
            // Reached only if the faulty text was accepted.
            ADD_FAILURE() << text;
        } catch (const JsonException& error) {
            EXPECT_THAT(error.Message(), testing::HasSubstr(message)) << text;
        }
    }
}

}
