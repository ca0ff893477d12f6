/*
 * Taps through the pages of single events as a player would and checks what they pay and show.
 * Progress is put in place beforehand, then a page is opened and its buttons are tapped, sometimes
 * twice before the server can answer. Afterwards the wallet is compared with the amount from
 * before, and a new login must agree with what the client shows.
 */
#include <fmt/format.h>

#include <ranges>

#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Server/Tests/EventTest.h"

namespace Nimb::Server {

// The sweets and the costume party at the end of October.
class AutumnEvents : public EventTest {
protected:
    AutumnEvents() : EventTest(283) {}

    static std::int64_t Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total().GetValue(); }
};

TEST_F(AutumnEvents, PayForSweetsOnceHoweverOftenTheyAreTapped) {
    Login();
    Count("Candies2027.3", 3);
    const std::int64_t before = Pieces();
    Open("Candies2027");
    Touch("Find out more");
    EXPECT_TRUE(Fingers::Find("On foot"));
    SyntheticInput::Strike(Key::Escape);
    Rest();
    Touch("10");
    EXPECT_EQ(0, Services().Resolve<Framework::PopupStack>().Count()) << "The crystals are not due yet.";
    // The second tap follows one short frame after the first, while the answer to the first may
    // still be on its way.
    for (int tap = 0; tap < 2; ++tap) {
        Fingers::Tap("100");
        FrameLoop::Run(0.02f);
    }
    ASSERT_TRUE(StepUntil([=] { return Pieces() == before + 100; }));
    LeavePanel();
    ExpectLoginToAgree();
    // The wait above ends as soon as the sum is right. A second payment that comes later would
    // show here.
    EXPECT_EQ(before + 100, Pieces());
}

TEST_F(AutumnEvents, ShowWhatCanBeWornAtTheParty) {
    Login();
    Open("Costumes2027");
    EXPECT_TRUE(Fingers::Find("Clothes bought: 1"));
    Touch("Party clothes");
    EXPECT_TRUE(Fingers::Find("You wear it"));
    EXPECT_TRUE(Fingers::Find("Ready for the party"));
    Touch("Try on");
    // The fitting opens above the popup of the clothes, so there are two.
    EXPECT_TRUE(StepUntil([] { return Services().Resolve<Framework::PopupStack>().Count() == 2; }));
}

// The story of February.
class Chapters : public EventTest {
protected:
    Chapters() : EventTest(20) {}

    // Taps into a corner while a popup is open, and is done when the text is found, nothing is
    // busy and no popup is left.
    static void TapUntil(const char* shown) {
        ASSERT_TRUE(StepUntil([=] {
            if (Services().Resolve<Framework::PopupStack>().Count() > 0) SyntheticInput::Tap({60, 60});
            Rest();
            // What follows may still be on its way.
            return Fingers::Find(shown) && !IsBusy() && Services().Resolve<Framework::PopupStack>().Count() == 0;
        })) << shown;
    }
};

TEST_F(Chapters, BeginWithAGiftAndGoOnBehindTheirStories) {
    Login();
    const auto& groups = Services().Resolve<Data::EventTableContainer>().EventMissionGroupTable;
    constexpr int chapters = 5;
    std::vector<std::vector<EventMissionKey>> missions;
    for (int chapter = 1; chapter <= chapters; ++chapter) {
        missions.push_back(groups[EventGroupKey(fmt::format("Chapters2027.{}", chapter))].EventMissionMemberKeys);
    }
    // Writes a count of 5000 for each mission of the five chapters into the saved player. The game
    // learns of it at the next login.
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [&](Saves::Player& player) {
        for (const auto& mission : missions | std::views::join) {
            Saves::EventCount& counted = *player.mutable_liveops()->add_eventcounts();
            counted.set_mission(mission.ToString());
            counted.set_count(5000);
        }
    });
    Login();
    const std::int64_t crystals = Crystals();
    Open("Chapters2027");
    auto& box = *Scenes::FindObject("Box")->GetComponent<Button>();
    // Both clicks come without a frame between them, and the gift of 5 crystals may still be paid
    // just once.
    for (int tap = 0; tap < 2; ++tap) box.Click();
    TapUntil("Chapter 1");
    EXPECT_EQ(crystals + 5, Crystals());
    for (int chapter = 1; chapter <= chapters; ++chapter) {
        // Its missions, and then the chapter itself.
        const std::size_t claims = missions[static_cast<std::size_t>(chapter - 1)].size() + 1;
        for (std::size_t i = 1; i <= claims; ++i) {
            Touch("Take");
            // After its last reward a chapter gives way to the next: the page goes from "Chapter
            // 1" to "Chapter 2". The fifth has none behind it and stays.
            const bool isLast = i == claims && chapter < chapters;
            TapUntil(fmt::format("Chapter {}", isLast ? chapter + 1 : chapter).c_str());
        }
    }
    EXPECT_FALSE(Fingers::Find("Take"));
    Touch("1");
    LeavePanel();
    ExpectLoginToAgree();
}

}
