/*
 * Checks three calculations of the head-up display that need no scene: keeping marks of distant
 * places inside an area, comparing camera views, and matching the conditions of menu rows. Plain
 * values go in and the results are compared directly.
 */
#include <gtest/gtest.h>

#include "Game/Hud/Following/ScreenArea.h"
#include "Game/Hud/Menu/MenuPopupListButtonPresenter.h"
#include "Game/Hud/TabBar/UICameraResetButton.h"

namespace Nimb::Game {

TEST(ScreenAreas, KeepMarksOfDistantPlacesWithin) {
    // The area reaches from 100 to 900 across and from 50 to 450 upwards. A viewport x of 1.5
    // would land at 100 + 1.5 * 800 = 1300 and is held at 900. Behind the camera x is mirrored, so
    // 0.25 counts as 0.75 and gives 700.
    const ScreenArea area{{100, 50, 800, 400}};
    const struct {
        const char* Name;
        Vector3 ViewportPoint;
        bool IsInScreen;
        Vector2 Position;
        float Arrow;
    } cases[] = {
        {"to the right", {1.5f, 0.5f, 10}, false, {900, 250}, 90},
        {"above", {0.5f, 2, 10}, false, {500, 450}, 180},
        {"below", {0.5f, -1, 10}, false, {500, 50}, 0},
        {"on the edge", {0, 0.5f, 10}, false, {100, 250}, 0},
        {"behind, to the right", {0.25f, 0.5f, -10}, false, {700, 250}, 0},
        {"seen", {0.25f, 0.5f, 10}, true, {300, 250}, 0},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.Name);
        EXPECT_EQ(each.IsInScreen, ScreenArea::IsInScreen(each.ViewportPoint));
        const ScreenArea::Place place = area.PlaceFor(each.ViewportPoint);
        EXPECT_NEAR(each.Position.x, place.Position.x, 0.01f);
        EXPECT_NEAR(each.Position.y, place.Position.y, 0.01f);
        // Without an overshoot there is no direction to point in, so the Arrow of such a row is
        // not compared.
        if (place.Overshoot.Length() > 0) {
            EXPECT_NEAR(each.Arrow, ScreenArea::ArrowAngle(place.Overshoot), 0.01f);
        }
    }
}

TEST(CameraReset, KnowsTheSameViewByAnotherNumber) {
    CameraState home;
    home.RootSpin = -30;
    // -30 and 330 are a full turn apart.
    EXPECT_TRUE(IsSameView(home, home.MutateRootSpin(330)));
    EXPECT_FALSE(IsSameView(home, home.MutateRootSpin(30)));
    EXPECT_FALSE(IsSameView(home, home.MutateRootPosition({0.1f, 0})));
}

TEST(MenuRows, AreHiddenByPlatformLanguageAndReview) {
    const MenuSurroundings phone{RuntimePlatform::Android, NimbLanguage::En, false};
    EXPECT_FALSE(phone.Fulfil({}));
    EXPECT_TRUE(phone.Fulfil({"AOS"}));
    EXPECT_FALSE(phone.Fulfil({"IOS", "KO", "InspectionBuild"}));
    // One match is enough: IOS fails on Android, but EN holds.
    EXPECT_TRUE(phone.Fulfil({"IOS", "EN"}));
    EXPECT_TRUE((MenuSurroundings{RuntimePlatform::IPhone, NimbLanguage::ZhHans, false}.Fulfil({"ZHHANS"})));
    EXPECT_TRUE((MenuSurroundings{RuntimePlatform::Linux, NimbLanguage::Ko, true}.Fulfil({"InspectionBuild"})));
}

}
