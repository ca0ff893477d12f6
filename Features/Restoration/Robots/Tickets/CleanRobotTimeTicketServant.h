/*
 * Declares the link between the general ticket popup and a single robot. It keeps the robot's id
 * and references to shared services and records, and passes each question or action on to them.
 */
#pragma once

#include "Base/Types/CityKeys.h"
#include "Features/Restoration/Robots/Tickets/ITimeTicketServant.h"

namespace Nimb::Network {

struct ICleanRobotApi;
struct ITimeTicketApi;

}

namespace Nimb::Game {

// The work of one robot. Whoever needs it makes it: container.Instantiate<CleanRobotTimeTicketServant>(robotId)
class CleanRobotTimeTicketServant : public Object, public ITimeTicketServant {
public:
    // The id comes first because the caller supplies it, while the rest comes from the container.
    CleanRobotTimeTicketServant(const CleanRobotGuid& robot, const CleanRobotRecordSet& robots,
                                const CleanRobotUIInfoProvider& infos, Network::ICleanRobotApi& cleanRobotApi,
                                Network::ITimeTicketApi& timeTicketApi, Transactor& transactor,
                                const CleanRobotTimePriceTable& prices)
        : _robot(robot),
          _robots(robots),
          _infos(infos),
          _cleanRobotApi(cleanRobotApi),
          _timeTicketApi(timeTicketApi),
          _transactor(transactor),
          _prices(prices) {}

    Task<> CompleteImmediatelyAsync() override;
    Task<> UseTicketAsync(FunctionalItemKey itemKey, int count) override;

    UtcFromTo GetFromTo() const override;
    Sprite* GetIcon() const override;
    std::string GetWorkText(bool isComplete) const override;
    // The price table serves directly as the calculator, so the returned reference lives as long
    // as the table.
    const ITimePriceCalculator& GetTimePriceCalculator() const override { return _prices; }
    const CleanRobotRecord& GetCleanRobotRecord() const override;

private:
    // Kept by value, so it does not depend on the argument's lifetime.
    const CleanRobotGuid _robot;
    // The members from here on are references, not owned, and must outlive this object.
    const CleanRobotRecordSet& _robots;
    const CleanRobotUIInfoProvider& _infos;
    Network::ICleanRobotApi& _cleanRobotApi;
    Network::ITimeTicketApi& _timeTicketApi;
    Transactor& _transactor;
    const CleanRobotTimePriceTable& _prices;
};

}
