#include "Data/Tables/Interface/MenuStructureTable.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Hud/TabBar/HudBadges.h"
#include "Game/Openers/Screens.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

struct SettingsOfTest : Object, ISettingsPopupOpener {
    Task<> OpenAsync() override {
        ++Opened;
        return {};
    }
    // Both ways of opening go through the same counter, so a test need not know which one the menu
    // uses.
    Task<> OpenAsync(SettingPopupTabType) override { return OpenAsync(); }
    int Opened = 0;
};

struct PipoBookOfTest : Object, IPipoCollectionBookService {
    // This answer is what puts the badge on the row Collections; the row Badges has nothing of the
    // kind and stays unmarked.
    bool CheckPanelGreenDot() const override { return true; }
    bool CheckPanelNewDot() const override { return false; }
};

// With the menu as it is in the game.
class MenuTest : public Framework::ScreensTest {
protected:
    MenuTest() {
        AddProgramArt();
        container.BindSingle<Framework::SceneObjectEventBus>();
        container.BindSingle<Framework::SceneObjectRegistry>();
        container.BindSingle(events);
        container.BindSingle(table);
        container.BindSingle<ISettingsPopupOpener>(settings);
        container.BindSingle<IPipoCollectionBookService>(pipoBook);
        container.BindSingle<CollectionRewardChecker>();
        // The task is not awaited; the frames after it let the popup open, and the log of opening
        // is then dropped. The members bound above are complete by now, since they are initialised
        // before this body runs.
        Get<Framework::PopupOpener>().OpenAsync("UIMenuPopup");
        Frames(4);
        TakeLog();
    }
    // The name serves as the text of the row, by which Tap and Find reach it.
    static MenuStructureRow Row(MenuStructureKey key, int group, const char* name) {
        return {key, group, 1, TextKey(name), "Icon_Menu", {}};
    }
    // The last row of the table stands for the whole popup.
    bool IsOpen() const { return Find("Settings") != nullptr; }

    GameEventBus events;
    SettingsOfTest settings;
    PipoBookOfTest pipoBook;
    MenuStructureTable table{{Row(MenuStructureKey::Guide, 1, "Badges"),
                              Row(MenuStructureKey::CollectionBook, 1, "Collections"),
                              Row(MenuStructureKey::Setting, 2, "Settings")}};
};

TEST_F(MenuTest, LeadsToScreensOnceItIsClosed) {
    ASSERT_TRUE(IsOpen());
    Tap("Settings");
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(1, settings.Opened);
}

TEST_F(MenuTest, StaysWhereNothingIsBehindARow) {
    Tap("Badges");
    EXPECT_TRUE(IsOpen());
}

TEST_F(MenuTest, MarksTheRowBehindWhichARewardWaits) {
    const auto isMarked = [](const char* row) {
        // The text and the badge are siblings, so the way leads through the parent of the text.
        return Find(row)->GetTransform().Parent()->Find("Badge")->Owner().IsActiveSelf();
    };
    EXPECT_TRUE(isMarked("Collections"));
    EXPECT_FALSE(isMarked("Badges"));
}

TEST_F(MenuTest, ClosesForAFingerBesideItAndWhenTheGameAsks) {
    // A point near the corner of the screen lies outside the popup.
    SyntheticInput::Tap({5, 5});
    Frames(4);
    EXPECT_FALSE(IsOpen());
    Get<Framework::PopupOpener>().OpenAsync("UIMenuPopup");
    Frames(4);
    ASSERT_TRUE(IsOpen());
    events.PleaseCloseMenuPopup();
    Frames(4);
    EXPECT_FALSE(IsOpen());
}

}
