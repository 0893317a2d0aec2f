#pragma once
// A notification that is told apart by its key, with anything beside it.

#include "engine/base/Value.h"

struct sNotification {
    sNotification(std::string key, Engine::List parameters)
        : Key(std::move(key)), args(std::make_shared<const Engine::List>(std::move(parameters))) {}

    std::string Key;
    std::shared_ptr<const Engine::List> args;

    // The very same arguments, not equal ones.
    friend bool operator==(const sNotification&, const sNotification&) = default;
};
