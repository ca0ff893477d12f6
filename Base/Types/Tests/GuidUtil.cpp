/*
 * Checks GUIDs derived from a namespace and a name, which must come out the same on every run and
 * in other implementations.
 */
#include "Base/Types/GuidUtil.h"

#include <gtest/gtest.h>

#include "Base/Types/CityKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

TEST(GuidUtil, MakesTheGuidsThatOthersMakeOfTheSameName) {
    const Guid dns = Guid::Parse("6ba7b810-9dad-11d1-80b4-00c04fd430c8");
    const auto make = [&](int version) {
        return GuidUtil::CreateDeterministicGuid(dns, "www.example.com", version).ToString();
    };
    // The version shows as the first digit of the third group: 3 here, 5 below.
    EXPECT_EQ("5df41881-3aed-3515-88a7-2f4a814cf09e", make(3));
    EXPECT_EQ("2ed6657d-e927-568b-95e1-2665a8aea6a2", make(5));
    EXPECT_THROW(make(4), ArgumentOutOfRangeException);
    // Pinned, so a change in how the inputs form the GUID is noticed.
    EXPECT_EQ("0b599473-6581-556e-baf4-e2202c67ffce",
              GuidUtil::CreateCityTourEntryGuid(Mid("me"), UtcTime(1000), 2).ToString());
}

}
