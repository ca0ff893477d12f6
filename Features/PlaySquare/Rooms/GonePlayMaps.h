#pragma once

#include "Features/PlaySquare/Rooms/PlaySquareEventBus.h"
#include "Features/PlaySquare/Rooms/TemporaryPlayMapInfoRecordSetRepo.h"
#include "Model/Records/PlayMaps/FavoritePlayMapRecordSet.h"

namespace Nimb::Game {

// Takes maps out of all lists of the square, as soon as some answer of the server says that they are gone.
class GonePlayMaps : public Object {
public:
    GonePlayMaps(TemporaryPlayMapInfoRecordSetRepo& maps, FavoritePlayMapRecordSet& favorites,
                 PlaySquareEventBus& events)
        : _maps(maps), _favorites(favorites), _events(events) {}

    void Remove(PlayMapGuid guid) {
        _maps.Delete(guid);
        _favorites.Remove(guid);
        _events.OnNotifyNotExistPlayMap(guid);
    }

private:
    TemporaryPlayMapInfoRecordSetRepo& _maps;
    FavoritePlayMapRecordSet& _favorites;
    PlaySquareEventBus& _events;
};

}
