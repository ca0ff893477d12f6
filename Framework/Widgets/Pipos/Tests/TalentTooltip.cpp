/*
 * Loads two screens by name from the asset catalog and checks that they are there: the talent
 * tooltip, which is registered beside its presenter, and a category icon that is registered here
 * under a name for this test.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/Widgets/Pipos/UIPerkCategoryIcon.h"
#include "Framework/Widgets/Pipos/UIPerkPipoTalentInfoPresenter.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"

namespace Nimb::Framework {

const RegisterScreen<UIPerkCategoryIcon> registeredUIPerkCategoryIcon("UICategoryOfTest", ScreenKind::Part);

struct PipoScreens : ScreensTest {};

// What a default screen lacks is logged.
TEST_F(PipoScreens, AreThereWithoutAnyArt) {
    const auto* tooltip = AssetCatalog::Instance().Load<SceneObject>("UITooltip_PerkTalentInfo");
    ASSERT_TRUE(tooltip);
    // The level list counts even if it is inactive.
    EXPECT_TRUE(tooltip->GetComponentInChildren<UIPipoLevelIconListPresenter>(Inactive::Included));
    EXPECT_TRUE(AssetCatalog::Instance().Load<SceneObject>("UICategoryOfTest"));
}

}
