#pragma once

#include "Base/Geometry/SegmentPlacement.h"
#include "Game/Quests/Fwd.h"
#include "Server/Tests/Game.h"

namespace Nimb::Server {

// A new player, who does only what the game would let him do: he builds what is on offer, on free land of his own, and
// waits for robots and for money.
class Beginner {
public:
    // Gives all services of a game, with its rules.
    using EnterGame = std::function<Container&()>;
    // Lets time go on for the server as well.
    using WaitFor = std::function<void(Seconds time)>;

    Beginner(EnterGame enter, WaitFor wait) : _enter(std::move(enter)), _wait(std::move(wait)) { EnterAgain(); }

    // As when the program starts anew.
    void EnterAgain();
    // Null behind the last one.
    const Nimb::Game::QuestProgressModel* Quest() const;
    void PassQuest();
    bool Has(const char* feature) const;
    std::string Purse() const { return Records().Wallet.ToString(); }
    // Sends the request, and changes the records as the answer says.
    template <class Api, class Result, class... Parameters>
    Result Do(Task<Result> (Api::*request)(Parameters...), std::type_identity_t<Parameters>... arguments) {
        return Game::Do(Ask<Model::Transactor>(), (Ask<Api>().*request)(std::move(arguments)...));
    }

    // In the first look that there is.
    void Dress();
    void FinishHome();
    // When all is there that it takes.
    void RaiseHome();
    // The sites beside the village, until so many chunks are the player's own.
    void Restore(std::size_t chunks);
    void LayRoads(int count);

    void Build(const char* building);
    // Of a few blocks, plain ones if possible.
    void Design(const char* plot, BlockKey block = BlockKey(1));
    // By a design of his own for the challenge.
    void BecomeCreator();
    void BuyBlueprint(const char* preset);
    void BuildAfterBlueprint();
    // Takes a block out of the newest attraction.
    void Renovate();
    void PlaceMannequin();

    // In the newest shop.
    void Employ(int pipo);
    void CollectFromShops();
    void CollectFromFountain();
    // On a tour through the first village that is offered.
    void OpenAllBoxes();
    // Of the village, for others.
    void TakePicture();
    // Opens a room for any map, and goes in.
    void PlayInARoom();

private:
    template <class Part>
    Part& Ask() const {
        return _game->Resolve<Part>();
    }
    const Model::RecordCollection& Records() const { return Ask<Model::RecordCollection>(); }
    const Model::VillageRecord& Village() const { return Records().VillageRecord; }
    const std::unordered_set<CChunk2>& OwnLand() const;
    SegmentPlacement FindRoom(UChunk2 size) const;
    SegmentPlacement FindRoom(const BuildingKey& building) const;
    VillageSiteIndex FindWildSite() const;
    void PlayTutorial(const Model::SegmentRecord& building);
    void CheckOffer(const BuildingKey& building) const;
    void FinishDesign(SegmentGuid site, BlockKey block);
    SegmentGuid StartAttraction(const BuildingKey& plot, std::optional<BlueprintItemGuid> blueprint);

    void WaitForRobots();
    // Until the purse holds the price.
    void Earn(BlockPiece price);
    void TakeMails();

    const EnterGame _enter;
    const WaitFor _wait;
    Container* _game = nullptr;
};

}
