/*
 * Tests how named overrides cover the value that was set beneath them. The managers differ in who
 * wins: with RenderMaskManager the override that came first stays, with ElementMaskManager the
 * latest one does.
 */
#include <gtest/gtest.h>

#include "World/Core/ElementMaskManager.h"
#include "World/Core/RenderMaskManager.h"

namespace Nimb::Game::Tests {
namespace {

TEST(RenderMaskManager, HoldsOneOverrideAtATime) {
    RenderMaskProvider provider;
    RenderMaskManager manager(provider);
    manager.SetOverride(RenderMask::BelowDetailed, "focus");
    manager.SetOverride(RenderMask::Simple, "other");
    RenderMaskManagerUtils::SetRenderMaskAllTrueUnderLOD(manager, LOD::Basic);
    // "focus" still holds the override, so unsetting "other" changes nothing.
    manager.UnsetOverride("other");
    EXPECT_EQ(provider.RenderMask, RenderMask::BelowDetailed);
    manager.UnsetOverride("focus");
    // The value set while the override was active comes to light now.
    EXPECT_EQ(provider.RenderMask, RenderMask::SimpleOrBasic);
    EXPECT_EQ(manager.Current().Get(), RenderMask::SimpleOrBasic);
}

TEST(ElementMaskManager, ShowsWhatWasAskedForLast) {
    RenderMaskProvider provider;
    ElementMaskManager manager(provider);
    manager.SetOverride(ElementMask::Building, "a");
    manager.SetOverride(ElementMask::Road, "b");
    manager.Set(ElementMask::Cloud);
    // "a" lies below "b", so removing it does not change what is shown.
    manager.UnsetOverride("a");
    EXPECT_EQ(manager.Get(), ElementMask::Road);
    manager.UnsetOverride("b");
    EXPECT_EQ(manager.Get(), ElementMask::Cloud);
}

TEST(ElementMaskScope, RisesAboveLaterOverridesWhenItIsSet) {
    RenderMaskProvider provider;
    ElementMaskManager manager(provider);
    {
        ElementMaskScope scope(manager, ElementMask::Building);
        manager.SetOverride(ElementMask::Road, "a");
        // The scope's override began below "a"; setting it again moves it to the top.
        scope.Set(ElementMask::Vehicle);
        EXPECT_EQ(manager.Get(), ElementMask::Vehicle);
    }
    // The scope has ended and taken its override along.
    EXPECT_EQ(manager.Get(), ElementMask::Road);
}

}
}
