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
    record.Field<&ABTestGroup::testName>();
    record.Field<&ABTestGroup::groupName>();
    record.Field<&ABTestGroup::err>();
}

std::vector<ABTestGroup>& ABTestGroupStore::Groups() { return State<TestGroups>().All; }

}
