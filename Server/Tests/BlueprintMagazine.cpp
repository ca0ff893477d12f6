#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupServant.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListPanelServant.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class ReadingTheMagazine : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
    }
};

TEST_F(ReadingTheMagazine, CountsALikeOnce) {
    const auto page = Services().Resolve<BlueprintListPanelServant>().GetBlueprintRankInfosAsync(
        BlueprintMagazineCategoryKey::Popular, 15, "");
    ASSERT_TRUE(StepUntil([&] { return page.IsCompleted(); }));
    const auto liked = std::dynamic_pointer_cast<PublishedBlueprintRecord>(page.GetResult().Blueprints.at(0));
    const int likes = liked->LikeCount;
    for (int i = 0; i < 2; ++i) {
        const auto like = Services().Resolve<BlueprintDetailPopupServant>().LikeBlueprintAsync(liked);
        ASSERT_TRUE(StepUntil([&] { return like.IsCompleted(); }));
        EXPECT_TRUE(like.GetResult());
    }
    EXPECT_EQ(likes + 1, liked->LikeCount);
    EXPECT_TRUE(Fingers::Find("You like this blueprint already."));
}

}
