#pragma once

#include "Network/Requests/ISender.h"

namespace Nimb::Network {

// The base of the API classes. Each turns calls of one area of the game into requests, and keeps nothing.
class Api : public Object {
public:
    explicit Api(ISender& sender) : _sender(sender) {}

protected:
    Handle<ISender> _sender;
};

}
