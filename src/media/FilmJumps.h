#pragma once

/// Mends what the platform's player does wrong at a jump. Stands before whatever opens a part of that player.
struct FilmJumps {
    FilmJumps();
};
