#pragma once

class G67_EnemyPool;

// All giants of the table, ready to be sent.
G67_EnemyPool& AddGiants();
