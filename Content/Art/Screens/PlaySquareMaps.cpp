/*
 * Builds the maps tab of the panel, with three lists that take turns in the same place and a row
 * of smaller tabs to choose between them, and registers the cell for a map. The names Recommend,
 * Favorite and MyPlayMap run through everything: they are the states, the parts, the tabs and
 * pieces of the paths, so a list can only be renamed in all of these at once.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PlayMapCards.h"
#include "Content/Art/Screens/PlaySquareParts.h"
#include "Content/Art/Screens/Screens.h"

// The maps that can be played.
namespace Nimb::Content {

using namespace PlaySquareParts;

namespace {

// Used for the tabs and for the space the lists leave them. The tabs end at 152 + 68 = 220 and the
// lists start at 148 + 68 + 20 = 236, which leaves 16 between.
constexpr float subTabHeight = 68;

// One of the lists, in the place of the others.
constexpr States listStates{"Recommend", "Favorite", "MyPlayMap"};

ScreenPart MapList(std::string_view name, std::string_view component, std::string_view moreFields,
                   std::string_view emptyKey) {
    // The name serves as part, as piece of the path from the panel's root and as state, so it has
    // to be one of listStates.
    ScreenPart tab{std::string(name)}, list = ListOrWords("List", fmt::format("Content/Body/Maps/{}/List", name),
                                                          Grid("Grid", "UIPlaySquareMapListCell", 4), emptyKey);
    // The further fields are pasted in just before the closing brace, so they must be empty or
    // begin with a comma.
    tab.Fill()
        .With(component,
              fmt::format(R"({{"_loopGridView":"@/List/Grid","_listFSMController":"@/List"{}}})", moreFields))
        .Add(std::move(PlaceList(list, subTabHeight + 20)));
    return listStates.Show(std::move(tab), {name});
}

ScreenPart Recommended() {
    constexpr std::string_view component = "UIPlaySquareSearchableMapListPresenter";
    // Holds the click target, not a list: search field and presenter are different parts, so the
    // calls need the full path.
    const std::string list = fmt::format("Content/Body/Maps/Recommend:{}", component);
    return MapList("Recommend", component,
                   R"(,"_inputField":"@/Search","_inputClearButton":"@/Search/Clear","_refreshButton":"@/Refresh")",
                   "PlaySquare.NoMaps")
        .Add(SearchBesidePurse("PlaySquare.MapNameHint",
                               {list, "HandleOnInputValueChanged", "HandleOnSearch", "HandleOnInputClear"}))
        .Add(RefreshButton());
}

ScreenPart SubTabs() {
    // Each tab starts 16 after the one before: 288 + 16 = 304, then 304 + 340 + 16 = 660, and 660
    // + 280 gives the full 940. Favorite and MyPlayMap get a width for a count, as the presenter
    // in MapsTab asks for those two.
    ScreenPart tabs("Tabs");
    return tabs.At({0, 1}, {edge, -152}, {940, subTabHeight})
        .With("UIElementTabButtonGroup", R"({"_tabs":["@/Recommend","@/Favorite","@/MyPlayMap"]})")
        .Add(SkyTab("Recommend", "", "PlaySquare.Recommended", 0, {288, subTabHeight}))
        .Add(SkyTab("Favorite", "", "PlaySquare.Favorites", 304, {340, subTabHeight}, 100))
        .Add(SkyTab("MyPlayMap", "", "PlaySquare.MyMaps", 660, {280, subTabHeight}, 84));
}

const RegisterScreens playSquareMaps([](ScreenFolder& screens) {
    // Registered under the name that Grid is given in MapList. The extra field has no comma in
    // front here, unlike those passed to MapList.
    ScreenPart cell =
        PlayMapCards::MapCard("", "UIPlaySquareMapListCellPresenter", R"("_favoriteFSMController":"@/Star")");
    screens.Add("UIPlaySquareMapListCell",
                std::move(CallsOnClick(cell, ".:UIPlaySquareMapListCellPresenter", "HandleOnClick")));
});

}

ScreenPart PlaySquareParts::MapsTab() {
    // Only Recommend starts visible, the first of the states. It has a searchable presenter of its
    // own, while the other two lists share this one. The tabs go in last, above the lists.
    constexpr std::string_view list = "UIPlaySquareMapListPresenter";
    return ScreenPart("Maps")
        .Fill()
        .With("SimpleFSMController",
              listStates.Switch({"@/Recommend:SimpleFSMSetActive", "@/Favorite:SimpleFSMSetActive",
                                 "@/MyPlayMap:SimpleFSMSetActive"}))
        .With("UIPlaySquareMapPresenter", R"({"_tabFSMController":"@","_tabButtonGroup":"@/Tabs",
"_recommendMapListPresenter":"@/Recommend","_favoriteMapListPresenter":"@/Favorite",
"_myPlayMapListPresenter":"@/MyPlayMap","_favoriteCountText":"@/Tabs/Favorite/Count",
"_myPlayMapCountText":"@/Tabs/MyPlayMap/Count"})")
        .Add(Recommended())
        .Add(MapList("Favorite", list, "", "PlaySquare.NoFavorites").Hidden())
        .Add(MapList("MyPlayMap", list, "", "PlaySquare.NoOwnMaps").Hidden())
        .Add(SubTabs());
}

}
