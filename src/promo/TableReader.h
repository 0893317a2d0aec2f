#pragma once
// Reads members of a parsed table into fields. What a field holds is its default.

#include "core/extensions/HashtableExtensions.h"

struct TableReader {
    template <class T>
    void operator()(std::string_view key, T& field) const {
        field = HashtableExtensions::GetValue<T>(table, key, field);
    }

    const Engine::Table& table;
};
