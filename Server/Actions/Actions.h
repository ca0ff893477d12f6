#pragma once

#include "Server/Fwd.h"

namespace Nimb::Server {

// What the game's rpcs do, by subject. Each file registers the function that enters its rpcs into the table:
//     const RegisterCalls registeredMails(&AddMails);
struct RegisterCalls {
    using Add = void (*)(CallTable& calls);
    explicit RegisterCalls(Add add);
};

CallTable AllActions();

}
