/*
 * Tests which badges the page shows, in what order and state, and that hiding the page uses up the
 * marks of new badges. The fixture binds small tables, an inventory and the marks into the
 * container. A test fills the inventory and the marks, then calls Open and reads the cells back as
 * a string of digits.
 */
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Records/Json.h"
#include "Features/Collections/Badges/UIBadgeCollectionBookCellPresenter.h"
#include "Features/Collections/Badges/UIBadgeCollectionBookPanelPresenter.h"
#include "Features/Collections/Books/CollectionSignals.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

// The page of the badges as the program shows it.
class Badges : public Framework::ScreensTest {
protected:
    Badges() {
        AddProgramArt();
        Get<SignalBus>().Declare<CollectionPanelRefresh>(WithoutSubscriber::IsSilent);
        container.BindSingle(badges);
        container.BindSingle(seasons);
        container.BindSingle(inventory);
        container.BindSingle(marks);
    }
    ~Badges() override {
        // The collection is let go before what is stored under its name gets deleted.
        account.reset();
        PreferenceCollection::TryDelete(Mid("badges"));
    }

    template <class Table>
    static Table Read(std::string_view rows) {
        return Table(Json::Read<std::vector<typename Table::Row>>(rows));
    }
    SceneObject& Open() {
        const auto* panel = AssetCatalog::Instance().Load<SceneObject>("UICollectionBookPanel");
        // The page may be inactive inside the panel, so the search includes inactive objects. Only
        // the page is instantiated, not the panel around it.
        const auto* page = panel->GetComponentInChildren<UIBadgeCollectionBookPanelPresenter>(Inactive::Included);
        auto& shown =
            Templates::Instantiate(*page, &Get<Framework::UILayerManager>()[Framework::UILayerType::Panel], container);
        shown.Owner().SetActive(true);
        Frames(2);
        return shown.Owner();
    }
    // Of all cells: 0 for an empty one, 1 for one that shines, 2 for a common one, 3 for one to win.
    static std::string StatesOf(const SceneObject& page) {
        std::string states;
        for (const auto* cell : page.GetComponentsInChildren<UIBadgeCollectionBookCellPresenter>()) {
            // Each state is a single digit, so the character at an index belongs to the cell at
            // that index.
            states += std::to_string(cell->GetComponent<Framework::SimpleFSMController>()->CurrentState());
        }
        return states;
    }

    BadgeItemTable badges = Read<BadgeItemTable>(R"([{"Key": 1, "Sortby": 3, "Grade": "Common", "SeasonKey": "Past"},
        {"Key": 2, "Sortby": 2, "Grade": "Shine", "SeasonKey": "Now"}, {"Key": 3, "Sortby": 1, "SeasonKey": "Past"},
        {"Key": 4, "Sortby": 1, "Grade": "Shine"}])");
    // Past ended in 2002 and Now runs until 2999, so only Now is under way when the test runs.
    SeasonTable seasons = Read<SeasonTable>(R"([
        {"Key": "Past", "NewSeasonLabelTerm": {"StartDate": "2001-01-01T00:00:00", "EndDate": "2002-01-01T00:00:00"}},
        {"Key": "Now", "NewSeasonLabelTerm": {"StartDate": "2001-01-01T00:00:00", "EndDate": "2999-01-01T00:00:00"}}])");
    Model::BadgeInventory inventory;
    std::unique_ptr<PreferenceCollection> account = std::make_unique<PreferenceCollection>(Mid("badges"));
    // Declared after account, because its initializer takes a table from there.
    NewBadgeItemRegistry marks{account->NewBadgeItemTable};
};

// Cells follow Sortby. Badge 4 is owned and shines, which gives 1. Badge 2 is not owned, but its
// season is running, which gives 3. Badge 1 is owned and common, which gives 2. Badge 3 is neither
// owned nor of a running season, so it gets no cell, and empty ones follow.
TEST_F(Badges, AreThoseOfThePlayerAndOfTheSeason) {
    inventory.Set(BadgeKey(1), 1);
    inventory.Set(BadgeKey(4), 1);
    marks.Add(BadgeKey(4));
    SceneObject& page = Open();
    EXPECT_TRUE(StatesOf(page).starts_with("1320000")) << StatesOf(page);
    // Hiding the page is what ends the newness of badge 4, the only one marked.
    page.SetActive(false);
    EXPECT_FALSE(marks.Any());
}

}
