/*
 * Checks the container and the signal bus with small services whose constructors ask in different
 * ways: by reference, by name, optionally, for all of a kind, through a plain struct or for later.
 * Clock and Tower write into a shared journal as they are made and disposed, which makes the order
 * of these steps visible as one string. Parent and child containers are called town and street in
 * several tests.
 */
#include "Engine/Injection/Container.h"

#include <gtest/gtest.h>

#include "Engine/Injection/SignalBus.h"

namespace Nimb::Engine {

namespace {

// Shared by all tests here, so one that compares it has to clear it first.
std::string journal;

struct IClock {
    virtual ~IClock() = default;
    virtual int Hour() const = 0;
};
struct IAlarm {
    virtual ~IAlarm() = default;
};

struct Clock : Object, IClock, ITickable, IDisposable {
    using Interfaces = Types<IClock, ITickable, IDisposable>;
    Clock() { journal += "clock "; }
    int Hour() const override { return hour; }
    // Moves the hour, so that the journal can show a tick came before the disposal.
    void Tick() override { ++hour; }
    void Dispose() override { journal += "clock ends "; }
    int hour = 7;
};

struct Bell {
    explicit Bell(int value) : loudness(value) {}
    int loudness;
};

struct Tower : Object, IDisposable {
    using Interfaces = Types<IDisposable>;
    Tower(const IClock& clockGiven, Named<Bell, "Great"> great, Optional<Bell> small, All<IAlarm> alarmsGiven)
        : clock(clockGiven), bell(*great), hasSmallBell(small), alarms(alarmsGiven.targets.size()) {
        journal += "tower ";
    }
    // Reads the clock while being disposed, which works only as long as the clock has not been let
    // go.
    void Dispose() override { journal += "tower ends at " + std::to_string(clock.Hour()) + " "; }
    const IClock& clock;
    Bell& bell;
    bool hasSmallBell;
    std::size_t alarms;
};

struct Siren : IAlarm {
    using Interfaces = Types<IAlarm>;
};

struct Room : Object {
    explicit Room(Bell& given) : bell(given) {}
    Bell& bell;
};

struct Shop : Object {
    // The name matters: a nested struct called Services is bound by the container when somebody
    // asks for it.
    struct Services {
        IClock& clock;
        Optional<Bell> bell;
    };
    explicit Shop(const Services& given) : services(given) {}
    // Refers to the struct that the container holds, so a shop must not outlive that container's
    // services.
    const Services& services;
};

// One value would already build this struct, since the optional members can stay empty. The
// container goes on trying until no further request fits, and so fills all three.
struct Market {
    IClock& clock;
    Optional<Bell> bell;
    Optional<IAlarm> alarm;
};

struct Egg;
// Hen and Egg need each other in their constructors, so neither can be finished first.
struct Hen {
    explicit Hen(Egg&) {}
};
struct Egg {
    explicit Egg(Hen&) {}
};

}

TEST(Container, GivesConstructorsWhatTheyAskFor) {
    Container town;
    town.BindValue(Bell(9)).WithId("Great");
    Container street(&town);
    // Bound after the child was made. The child sees it all the same, because parents are searched
    // at the time of the request.
    town.BindInterfacesAndSelfSingle<Clock>();
    town.BindInterfacesSingle<Siren>();
    street.BindSingle<Tower>();
    Tower& tower = street.Resolve<Tower>();
    EXPECT_EQ(&tower, &street.Resolve<Tower>());
    EXPECT_EQ(&town.Resolve<Clock>(), &tower.clock);
    EXPECT_EQ(9, tower.bell.loudness);
    // The only bell has an id, and this parameter asks without one.
    EXPECT_FALSE(tower.hasSmallBell);
    EXPECT_EQ(1u, tower.alarms);
    EXPECT_FALSE(street.TryResolve<Bell>());
    EXPECT_FALSE(street.HasBinding<Bell>());
    EXPECT_TRUE(street.ResolveAll<Bell>().empty());
    EXPECT_EQ(&street, &street.Resolve<Container>());
    EXPECT_FALSE(street.HasBinding<Clock>(BindingScope::Own));
    EXPECT_TRUE(street.HasBinding<Clock>());
}

TEST(Container, GivesPlainStructsAllThatTheyAskFor) {
    Container town;
    town.BindInterfacesAndSelfSingle<Clock>();
    town.BindValue(Bell(9));
    town.BindSingle<Market>();
    const Market& market = town.Resolve<Market>();
    EXPECT_EQ(&town.Resolve<Clock>(), &market.clock);
    ASSERT_TRUE(market.bell);
    EXPECT_EQ(9, market.bell->loudness);
    EXPECT_FALSE(market.alarm);
}

TEST(Container, BindsTheServicesOfAClassWhereNobodyHas) {
    Container container;
    Clock clock;
    // Bound by reference, so the container neither makes nor frees this clock.
    container.BindSingle<IClock>(clock);
    container.BindSingle<Shop>();
    const Shop& shop = container.Resolve<Shop>();
    EXPECT_EQ(&clock, &shop.services.clock);
    EXPECT_EQ(&shop.services, &container.Resolve<Shop::Services>());

    Container street(&container);
    Clock other;
    street.BindSingle<IClock>(other);
    // The parent already has Services with its own clock. The street binds them again for itself
    // and so finds the other one.
    EXPECT_EQ(&other, &street.Instantiate<Shop>()->services.clock) << "What is bound anew counts for them, too.";
}

TEST(Container, RunsHooksFromStartToDisposal) {
    journal.clear();
    Container town;
    town.BindValue(Bell(1)).WithId("Great");
    town.BindInterfacesSingle<Tower>();
    town.BindInterfacesAndSelfSingle<Clock>();
    // Binding alone makes nothing.
    EXPECT_EQ("", journal);
    town.Start();
    town.Tick();
    town.Dispose();
    // Tower is bound first, but its constructor asks for the clock, so the clock is finished
    // before it. One tick takes the hour from 7 to 8, and disposal in reverse lets the tower still
    // read it.
    EXPECT_EQ("clock tower tower ends at 8 clock ends ", journal);
}

TEST(Container, TakesGivenArgumentsFirst) {
    Container town;
    Bell bell(3);
    town.BindSingle<Bell>().WithArguments(5);
    EXPECT_EQ(5, town.Resolve<Bell>().loudness);
    // The given bell goes before the bound one, which the next line gets for want of a given
    // value.
    EXPECT_EQ(&bell, &town.Instantiate<Room>(bell)->bell);
    EXPECT_EQ(5, town.Instantiate<Room>()->bell.loudness);
}

TEST(Container, ExplainsWhatItCannotMake) {
    // Returns the message of what was thrown, or "none".
    const auto error = [](auto request) -> std::string {
        try {
            request();
            return "none";
        } catch (const Exception& caught) {
            return caught.Message();
        }
    };
    Container town;
    town.BindSingle<Tower>();
    EXPECT_EQ("Nothing is bound to IClock. Tower needs it.", error([&] { town.Resolve<Tower>(); }));
    town.BindSingle<Hen>();
    town.BindSingle<Egg>();
    // Hen asks for Egg and Egg for Hen, which is still being made. This error passes through
    // without the "needs it" sentences.
    EXPECT_EQ("Hen needs itself.", error([&] { town.Resolve<Hen>(); }));
    town.BindInterfacesSingle<Siren>();
    town.BindInterfacesSingle<Siren>();
    EXPECT_EQ("Siren and Siren answer the same request.", error([&] { town.Resolve<IAlarm>(); }));
}

TEST(SignalBus, HearsWhatIsDeclaredThereOrAbove) {
    struct Saved {
        int count = 0;
    };
    SignalBus project;
    SignalBus mode(&project);
    project.Declare<Saved>(WithoutSubscriber::IsSilent);
    int sum = 0;
    const auto subscription = mode.Subscribe<Saved>([&](const Saved& signal) { sum += signal.count; });
    // The subscription made through the child sits in the parent's channel, so firing at either
    // bus reaches it: 2 + 3 = 5.
    project.Fire(Saved{2});
    mode.Fire(Saved{3});
    EXPECT_EQ(5, sum);
    // No bus on the way up declares int.
    EXPECT_THROW(mode.Fire(5), InvalidOperationException);
}

namespace {

struct Chicken;
struct Nest : Object {
    // Looks up the chicken when dereferenced and not here, which breaks the circle.
    explicit Nest(Later<Chicken> owner) : chicken(owner) {}
    Later<Chicken> chicken;
};
struct Chicken : Object {
    explicit Chicken(Nest& given) : nest(given) {}
    Nest& nest;
};

}

TEST(Container, LetsServicesNeedEachOther) {
    Container container;
    container.BindSingle<Nest>();
    container.BindSingle<Chicken>();
    EXPECT_EQ(&container.Resolve<Chicken>(), &*container.Resolve<Nest>().chicken);
}

TEST(Container, KeepsWhatItIsHanded) {
    auto room = std::make_shared<Bell>(3);
    const std::weak_ptr<Bell> life = room;
    Container container;
    // Hands over the last strong reference. The binding's maker gives it up to the instance, so
    // disposal frees the bell.
    container.BindSingle(std::exchange(room, nullptr));
    EXPECT_EQ(3, container.Resolve<Bell>().loudness);
    container.Dispose();
    EXPECT_TRUE(life.expired());
}

}
