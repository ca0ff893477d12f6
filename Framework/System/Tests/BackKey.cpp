#include <gtest/gtest.h>

#include "Engine/Input/SyntheticInput.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/BackKey/BackKeyManager.h"

namespace Nimb::Framework {

TEST(BackKeyHandlers, AskTheNewestFirst) {
    std::string heard;
    Object first, second;
    BackKeyHandler handler;
    handler.Push(first, [&] { heard += "a"; });
    handler.PushFallback(second, [&] { heard += "z"; });
    handler.PushOneShot(second, [&] { heard += "b"; });
    handler.PushOptional(second, [&] { return heard += "?", false; });
    EXPECT_TRUE(handler.Invoke());
    EXPECT_EQ("?b", heard);
}

}
