/*
 * Tests the list of costumes on a default screen made for it, with the tables of PiposOfTest. Open
 * makes a list with the given fields, RowsOf writes its rows as short text, and the tests compare
 * that text or click the first cell to learn which costume stands there.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Interface/Controls.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/Widgets/Costumes/UICostumeItemListPresenter.h"
#include "Framework/Widgets/Tests/PiposOfTest.h"

namespace Nimb::Framework {

const RegisterScreen<UICostumeItemListPresenter> registeredUICostumeItemListPresenter("UICostumesOfTestPanel");

// Tells its rows: a title by its part, and cells by their costumes.
struct Costumes : ScreensTest, PiposOfTest {
    // ScreensTest is the first base, so its container already exists when PiposOfTest receives it.
    Costumes() : PiposOfTest(container) {}

    UICostumeItemListPresenter& Open(const std::string& fields = "{}") {
        const auto* original = AssetCatalog::Instance().Load<SceneObject>("UICostumesOfTestPanel");
        auto& root = Get<SystemServiceContainer>().UILayerManager[UILayerType::Panel];
        auto& made = Templates::Instantiate(*original->GetComponent<UICostumeItemListPresenter>(), &root, container);
        // Sets private fields by their recorded names, as a saved screen would. The cast to void*
        // gives the start of the whole object, whatever base the reference is of.
        JsonReader::Read(fields, [&](JsonReader& reader) {
            made.Class().Fields.Read(reader, dynamic_cast<void*>(static_cast<Component*>(&made)));
        });
        made.Init([this](CostumeItemKey key) { clicked = key; });
        // All rows are there, in sight or not.
        made.Owner().GetComponentInChildren<ListView>()->DistanceForNew = 5000;
        Frames(2);
        return made;
    }
    static std::string RowsOf(const UICostumeItemListPresenter& presenter) {
        const auto& list = *presenter.Owner().GetComponentInChildren<ListView>();
        std::string rows;
        for (int i = 0; i < list.ShownItemCount(); ++i) {
            const ListViewItem& item = list.ShownItem(i);
            // A title adds its text and any other row the number of its cells, so an empty row
            // reads as 0.
            if (item.GetComponent<UICostumePartTitlePresenter>()) {
                rows += item.GetComponentInChildren<UIText>()->Text + " ";
                continue;
            }
            rows += std::to_string(item.Owner().GetComponentsInChildren<UICostumeItemCellPresenter>().size()) + " ";
        }
        return rows;
    }
    std::optional<CostumeItemKey> clicked;
};

constexpr auto KeysUpTo = [](int count) {
    std::vector<CostumeItemKey> keys;
    for (int i = 1; i <= count; ++i) keys.emplace_back(i);
    return keys;
};

TEST_F(Costumes, StandInRowsBelowTheirParts) {
    auto& list = Open(R"({"_listType": "SeparatedByParts"})");
    list.LoadContents(CostumeCategoryType::Dress, KeysUpTo(7), {});
    Frames(2);
    // Five of the seven costumes are tops and fill a row of four and one of a single cell. Bottom
    // has none and still gets an empty row below its title.
    EXPECT_EQ("Top 4 1 Bottom 0 Coat 2 ", RowsOf(list));
    list.LoadContents(CostumeCategoryType::Hair, KeysUpTo(9), {});
    Frames(2);
    // Hair has a single part, so the title is left out, and of the nine keys only the two that
    // belong to it remain.
    EXPECT_EQ("2 ", RowsOf(list));
}

TEST_F(Costumes, TheBestComeFirst) {
    auto& list = Open();
    list.LoadContents(CostumeCategoryType::All, KeysUpTo(9), {CostumeItemKey(1)});
    Frames(2);
    // Without separate parts all nine stand in rows of four at most.
    EXPECT_EQ("4 4 1 ", RowsOf(list));
    const auto clickFirst = [&list] {
        const ListViewItem* row = list.Owner().GetComponentInChildren<ListView>()->FindShownItem(0);
        row->GetComponentInChildren<UICostumeItemCellPresenter>()->HandleOnClickIcon();
    };
    clickFirst();
    // The second costume comes before the first, though the keys were given in rising order,
    // because the default order goes by grade.
    EXPECT_EQ(CostumeItemKey(2), clicked);
    // Returns the keys as they came, so the first one given is now the first one shown.
    list.SetOverrideSortMethod([](auto keys) { return keys; });
    list.LoadContents(CostumeCategoryType::All, KeysUpTo(9), {});
    clickFirst();
    EXPECT_EQ(CostumeItemKey(1), clicked);
}

}
