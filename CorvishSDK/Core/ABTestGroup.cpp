/*
 * Lists the members by which a trial record is read and written, and hands out a reference to the
 * one list of groups kept in State.
 */
#include "CorvishSDK/Core/ABTestGroup.h"

#include "CorvishSDK/Core/State.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

struct TestGroups {
    std::vector<ABTestGroup> All;
};

}

void ABTestGroup::Describe(Record<ABTestGroup>& record) {
    using Self = ABTestGroup;
    record.Fields<&Self::testName, &Self::groupName, &Self::err>();
}

std::vector<ABTestGroup>& ABTestGroupStore::Groups() { return State<TestGroups>().All; }

}
